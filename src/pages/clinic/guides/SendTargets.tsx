import { useState } from 'react';

import { isWebAddress } from '@/base/webAddress';
import { Send } from '@/components/Send';
import { TargetMark } from '@/components/ShareTarget';
import type { Datum } from '@/models/Datum';
import { toast } from '@/platform/dialogs';
import { host } from '@/platform/host';
import type { Api } from '@/services/api';

import { BottomSheet } from '../parts/BottomSheet';
import { megabytes } from '../parts/documentCodes';

const MOST_MEGABYTES_FOR_WECHAT = 10;

export type MailOperation = typeof Api.guideEmailsPost;

interface SendTargetsProps {
  guide: Datum;
  mail: MailOperation;
  visible: boolean;
  onClose: () => void;
}

/** The sheet "发送到", and the e-mail form to which it leads. */
export function SendTargets({ guide, mail, visible, onClose }: SendTargetsProps) {
  const [isFormOpen, setFormOpen] = useState(false);
  const [email, setEmail] = useState('');

  function sendToWechat() {
    if (megabytes(guide.size) > MOST_MEGABYTES_FOR_WECHAT)
      return toast('文件超10M微信不能传送，请选择发送邮件');
    // The host would also take a file of the phone.
    if (!isWebAddress(guide.downloadUrl)) return toast('资料下载失败');
    host.wechatSendFile({ fileUrl: guide.downloadUrl, title: guide.title });
    onClose();
  }

  function openForm() {
    onClose();
    setFormOpen(true);
  }

  return (
    <>
      <BottomSheet
        type="imgText"
        title="发送到"
        visible={visible}
        onClose={onClose}
        options={[
          { title: '微信好友', source: <TargetMark name="friend" />, onPress: sendToWechat },
          { title: '邮箱', source: <TargetMark name="mail" />, onPress: openForm },
        ]}
      />
      <Send
        isShowPostModel={isFormOpen}
        setIsShowPostModel={setFormOpen}
        emailString={email}
        setEmailString={setEmail}
        guideDetails={guide}
        handleSend={() => mail({ guide_id: guide.id, email })}
      />
    </>
  );
}
