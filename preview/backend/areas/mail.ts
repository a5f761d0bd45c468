/*
 * Checks the address in requests to mail something and otherwise does nothing.
 */
import { refuse, type Handler, type Handlers } from '../frame/handlers';
import { REFUSED_EMAIL } from '../seed/ids';

/**
 * The field name is a parameter because the wrong book sends `mail` where the others send `email`.
 */
const mailTo =
  (key: string): Handler =>
  ({ input }) => {
    const address = input.text(key);
    if (!address.includes('@')) refuse('邮箱格式不正确');
    if (address === REFUSED_EMAIL) refuse('该邮箱无法接收邮件，请换一个试试');
  };

export const mail: Handlers = {
  'GET /api/case-pdf': mailTo('email'),
  'POST /datum/send-to-mail': mailTo('email'),
  'POST /guide/send-to-mail': mailTo('email'),
  'POST /pathway/send-to-mail': mailTo('email'),
  'POST /test-bank/wrong-book/mail': mailTo('mail'),
};
