import { useEffect, useState } from 'react';

import { isWebAddress } from '@/base/webAddress';
import { showLoading, toast } from '@/platform/dialogs';
import { usePage } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, fieldsOf, succeeded } from '@/services/response';

import { JOB_FAILED } from './exportPdf';

const ASK_EVERY_MS = 2000;

/** The PDF's web address: `url` if it is one, else what the job `uuid` ends with. Empty until then. */
export function useExportedAddress(url: string, uuid: string) {
  const page = usePage();
  const [address, setAddress] = useState(isWebAddress(url) ? url : '');

  useEffect(() => {
    if (address) return undefined;
    const hideOverlay = showLoading();
    let isWaiting = true;
    const timer = setInterval(() => (uuid ? void ask() : stop()), ASK_EVERY_MS);

    function stop() {
      isWaiting = false;
      clearInterval(timer);
      hideOverlay();
    }

    async function ask() {
      const response = await attempt(Api.createPDFStatus({ uuid }));
      if (!response || !isWaiting) return;
      hideOverlay();
      const job = fieldsOf(response);
      if (!succeeded(response) || job.count('status') === JOB_FAILED) {
        stop();
        if (page.isOnTop()) toast('加载失败，请返回上一页重试!');
      } else if (isWebAddress(job.text('url'))) {
        stop();
        setAddress(job.text('url'));
      }
    }

    return stop;
  }, [address, uuid, page]);

  return address;
}
