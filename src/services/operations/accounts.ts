import { act, change, get, type Given, post } from '../operation';

/** Sends the SMS code for a login. */
export const sendCode = act('/api/1.0/app/send-ver-code', { phone: 'phone' });
export const phoneLogin = change('/api/1.0/app/phone-login', { phone: 'phone', code: 'code' });
/** The phone login that follows a sign-in with Apple. */
export const onlyPhone = change('/api/1.0/app/only-phone-login', (args: Given<'phone' | 'code'>) => args);
/** Creates this device's anonymous account and returns its `token`. */
export const createUser = post('/api/1.0/app/create-user', { device_info: 'deviceInfo' });
/** The main account (`parent`) and its sub-accounts (`sons`). */
export const accountList = get('/api/1.0/users/son-accounts');
export const createSubAccount = change('/api/1.0/users/son-accounts');
