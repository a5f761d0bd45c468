import { Api } from '@/services/api';

import { type LoadOptions, useLoaded } from '../loading/useLoaded';
import { keepOwnProfile } from './refreshCurrentUser';

interface Options extends LoadOptions {
  isWanted?: boolean;
}

/** The own profile from the server, which also renews the signed-in user. */
export const useOwnProfile = ({ isWanted = true, ...options }: Options = {}) =>
  useLoaded(() => (isWanted ? Api.userProfile() : undefined), keepOwnProfile, options).value;
