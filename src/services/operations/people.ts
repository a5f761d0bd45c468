import { changeOne, get, type Id } from '../operation';

/** `type` "1" is everything a user did, "7" their cases, "99" their questions and answers. */
export const userPostList = get('/api/1.0/user/trends', {
  user_id: ['userId', ''],
  page: 'page',
  type: ['type', '1'],
});
export const myCircleList = get('/api/1.0/user/check-info', { user_id: 'userId' });
/** The famous teachers. */
export const mentorList = get('/api/1.0/users/famous-teacher', { page: 'page' });
export const searchUser = get('/api/1.0/user/search', { page: 'page', nickname: 'name' });
export const followUser = changeOne('/api/1.0/user/follow', (userId: Id) => ({ user_id: userId }));
export const unfollowUser = changeOne('/api/1.0/user/un-follow', (userId: Id) => ({ user_id: userId }));
export const followList = get('/api/1.0/user/follows', {
  user_id: 'userId',
  page: 'page',
  name: ['name', ''],
});
export const fansList = get('/api/1.0/user/fans', { user_id: 'userId', page: 'page' });
export const friendList = get('/api/1.0/friends/list', { user_id: 'userId', page: 'page' });
export const recommendFriendList = get('/api/1.0/friends/recommend-follow');
/** How many fans the member does not follow yet, and one of them. */
export const followBackSumary = get('/api/1.0/friends/un-follow');
export const followBackList = get('/api/1.0/friends/un-follow-list', { page: 'page' });
/** 1 when the member follows the official account. */
export const officialStatus = get('/api/1.0/user/follow-account');
