import { change, get, type Given, unlessEmpty } from '../operation';

/** What the member entered, by the ids of the form's items. It wins over a fixed key of the same name. */
interface FormAnswers {
  dynamicData?: object;
}

/** The member's own when no `userId` is given. */
export const userProfile = get('/api/1.0/user/profile', ({ userId }: Given<never, 'userId'> = {}) =>
  unlessEmpty({ user_id: userId }),
);
export const editUserProfile = change('/api/1.0/user/profile', {
  nickname: 'nickName',
  gender: 'gender',
  intro: 'intro',
  media_id: 'mediaId?',
  description: 'desc',
});
/** A user's certified profession, with the values of its form. */
export const userProfession = get('/api/1.0/user-auth/info', { user_id: 'userId' });
export const professionList = get('/api/1.0/role-type/list');
export const professionForm = get('/api/1.0/auth-form', { role_type_id: 'professionId' });
export const submitProfession = change('/api/1.0/user-auth', (args: Given<'professionId'> & FormAnswers) => ({
  role_type: args.professionId,
  ...args.dynamicData,
}));
export const experienceForm = get('/api/1.0/experience/form', { role_type_id: 'roleId' });
/** `type` "1" is work, "2" education. Without `experienceId` it adds a new entry. */
export const submitExperience = change(
  '/api/1.0/experience',
  (args: Given<'type' | 'professionId', 'experienceId'> & FormAnswers) => ({
    experience_id: args.experienceId || 0,
    type: args.type,
    role_type: args.professionId,
    ...args.dynamicData,
  }),
);
export const experienceList = get('/api/1.0/experiences', { user_id: ['userId', ''], type: 'type' });
export const deleteExperience = change('/api/1.0/experience/delete', { experience_id: 'experienceId' });
/** Whether a user is certified as a public figure (`show`). */
export const internetStarAuthStatus = get('/api/1.0/user/personal-auth', { user_id: 'userId' });
export const enterpriseAuthStatus = get('/api/1.0/user/enterprise-auth', { user_id: 'userId' });
/** Whether the member has a name for the anonymous board (`anon_status`). */
export const deBunkStatus = get('/api/1.0/users/anon-status');
export const addDebunkName = change('/api/1.0/users/update-anon', { anon_name: 'anon_name' });
