import { defineState } from '../frame/state';
import { seedRecruiters } from '../seed/recruiters';
import type { Media } from './media';
import type { Member } from './members';
import type { World } from './world';

/** A member's standing in the recruitment for clinical trials. */
export type Recruiter = {
  memberId: number;
  /** 1 approved, 0 waiting for review, -1 not authenticated, 2 asked to authenticate, -2 rejected. */
  status: number;
  isOperator: boolean;
  approvedAt?: number;
  certificates: Media[];
};

export type Patient = {
  id: number;
  doctorId: number;
  trialId: number;
  /** The code of the screening state. */
  state: number;
  name: string;
  sex: string;
  age: number;
  phone: string;
  address: string;
  disease: string;
  description: string;
  pictures: Media[];
};

/** By member id: the doctors whom the operators look after. */
export const recruiters = defineState(
  () => new Map(seedRecruiters(Date.now()).map((recruiter) => [recruiter.memberId, recruiter])),
);

export const recruiterOf = (world: World, { id }: Member): Recruiter =>
  recruiters(world).get(id) ?? { memberId: id, status: -1, isOperator: false, certificates: [] };
