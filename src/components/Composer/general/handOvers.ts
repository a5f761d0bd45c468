/*
 * Lists what follows a successful publish, as steps in the form that `runHandOver` takes. Notices
 * get a toast and the way back; other posts get a list that varies with `mode`. Nothing happens
 * while a list is built: effects come when its steps are run in order.
 */
import { userListUpdated } from '@/models/User';
import { appObject } from '@/platform/appObject';
import { toastSuccess } from '@/platform/dialogs';
import { back, switchTab } from '@/platform/navigation';
import type { ApiResponse } from '@/services/response';
import { requestNotification } from '@/utils/notifications/requestNotification';

import { type RewardPlace, type Step, step } from '../handOver';
import type { Mode } from './mode';

const THIRD_TAB = 2;

const toastPublished = () => toastSuccess('发布成功');

/**
 * Tested for truthiness, so an empty `diseaseId` adds no step.
 */
const onlyIf = (applies: unknown, ...steps: Step[]) => (applies ? steps : []);

export const afterNotice = [toastPublished, step.move(back)];

/**
 * The feeds are told last, after the wait, by plain functions that need no page on top.
 */
export const afterPost = (response: ApiResponse, mode: Mode, rewardPlace?: RewardPlace) => [
  toastPublished,
  requestNotification,
  step.keepRewards(response, rewardPlace),
  ...onlyIf(mode.diseaseId, () => (appObject.isJustNowCreateIllnessPost = 1)),
  ...onlyIf(
    mode.isDaysWork,
    () => (appObject.tabIndex = '0'),
    step.move(() => switchTab('/pages/tabbar/home')),
  ),
  step.wait(2000),
  ...onlyIf(mode.returnsToAnonymousBoard, () => (appObject.debunkTabIndex = THIRD_TAB)),
  // With `isDaysWork` the `switchTab` above has closed the composer, so this move is skipped.
  step.move(back),
  userListUpdated.tell,
  step.announcePost(response),
];
