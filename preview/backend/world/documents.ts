import { refuse } from '../frame/handlers';
import { defineState } from '../frame/state';
import { seedDocuments } from '../seed/documents';
import type { World } from './world';

export type LibraryDocument = {
  id: number;
  title: string;
  ext: string;
  /** Its own category, then the topics that list it. */
  categoryIds: number[];
  /** 0 outside any group. */
  circleId: number;
  /** 0 for an uploader whose account is gone. */
  uploaderId: number;
  url: string;
  size: number;
  /** 0 while the server has not counted them; it then has no preview either. */
  pages: number;
  price: number;
  /** 0 public, 1 for the uploader alone, 2 paid. */
  securityLevel: number;
  /** -1 under review, 0 approved, -2 rejected. */
  status: number;
  /** Why it was rejected. */
  reason: string;
  downloads: number;
  createdAt: number;
  lastDownloadAt: number;
  /** Member ids. */
  collectedBy: number[];
  sharedBy: number[];
  boughtBy: number[];
  downloadedBy: number[];
};

export const PRIVATE = 1;
export const APPROVED = 0;
export const UNDER_REVIEW = -1;

/** In the order in which the library recommends them. */
export const documentsOf = defineState(() => seedDocuments(Date.now()));

/** Those that everybody may see. */
export const listedDocuments = (world: World) =>
  documentsOf(world).filter(({ status, securityLevel }) => status === APPROVED && securityLevel !== PRIVATE);

export const findDocument = (world: World, id: number) =>
  documentsOf(world).find((document) => document.id === id) ?? refuse('资料不存在');
