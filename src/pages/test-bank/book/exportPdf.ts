import { fromJsonText } from '@/base/fields';
import { toast, withLoading } from '@/platform/dialogs';
import { files } from '@/platform/files';
import type { QueryValues } from '@/platform/navigation';
import { Api } from '@/services/api';
import { accepted, fieldsOf, readEnvelope } from '@/services/response';

/** The `status` of an export job that has failed. */
export const JOB_FAILED = -1;

/** How every PDF begins, in base64. */
const PDF_BEGINNING = 'JVBER';

const OVERLAY = { text: '正在加载', mask: true };

/** `undefined` leaves the choice as it is, for another try. Without `pdf` the export is over and has no file. */
type Ending = { pdf?: QueryValues<'/pages/test-bank/faultPdf'> } | undefined;

interface WholeBook {
  topicType: string;
  name: string;
  format: number;
}

/** The server makes the file as a job, for which the PDF page goes on waiting. */
export async function exportWholeBook({ topicType, name, format }: WholeBook): Promise<Ending> {
  const job = await withLoading(startJob(topicType, format), OVERLAY);
  if (!job) return undefined;
  if (!accepted(job.state)) return {};
  const state = fieldsOf(job.state);
  if (state.count('status') !== JOB_FAILED) return { pdf: { url: state.text('url'), uuid: job.uuid, name } };
  toast('失败，请重试！');
  return {};
}

async function startJob(topicType: string, format: number) {
  const started = await Api.createPDF({ type: '1', topicType, format, getAll: '1' });
  if (!accepted(started)) return undefined;
  const uuid = fieldsOf(started).text('uuid');
  return { uuid, state: await Api.createPDFStatus({ uuid }) };
}

/** The file comes to the phone and goes to the storage, since mail and WeChat need a public address. */
export async function exportQuestions(ids: readonly string[], format: number): Promise<Ending> {
  const wrong_ids = ids.map((id) => `wis[]=${id}`).join('&');
  const { tempFilePath } = await withLoading(Api.cratePDF({ wrong_ids, format }), OVERLAY);
  if (await isPdf(tempFilePath)) return { pdf: { url: await Api.uploadPDF(tempFilePath) } };
  const refusal = await files.readText(tempFilePath).catch(() => '');
  toast(readEnvelope(fromJsonText(refusal)).message || '网络异常，请稍后重试');
  return undefined;
}

const isPdf = async (file: string) =>
  (await files.readBase64(file).catch(() => '')).startsWith(PDF_BEGINNING);
