/*
 * Turns a library document into the record that the app lists and opens, with its uploader, first
 * category and preview images. The preview is computed from title and page count, except for one
 * seeded document that gets a fixed pair of images.
 */
import { documentCategories } from '../seed/documents';
import { documentIds } from '../seed/ids';
import { PAGE_SIZE, pageAddressOf } from '../storage/documentPages';
import { APPROVED, type LibraryDocument, PRIVATE } from '../world/documents';
import { addressOfKey } from '../world/media';
import { timeText } from '../world/time';
import { flag, userRecord, type Viewer } from './user';

const PREVIEWED_PAGES = 3;

/**
 * A document of 12 pages gives images of pages 1 to 3, one of 2 pages gives both. Page numbers
 * count from 1, hence `index + 1`.
 */
function previewOf({ id, title, pages }: LibraryDocument) {
  const preview = Array.from({ length: Math.min(pages, PREVIEWED_PAGES) }, (_, index) => ({
    url: pageAddressOf(title, index + 1),
    ...PAGE_SIZE,
  }));
  if (id !== documentIds.brokenPreview) return preview;
  // Here the first image comes without its size, and the second has a size but another address.
  // The number of pages plays no part.
  return [{ url: pageAddressOf(title, 1) }, { url: addressOfKey('lost-page.jpg'), ...PAGE_SIZE }];
}

export function documentRecord(viewer: Viewer, document: LibraryDocument) {
  const uploader = viewer.world.members.get(document.uploaderId);
  // Only the first of the document's categories is sent. An empty or unknown one gives an empty
  // `cate`.
  const category = documentCategories.find(({ id }) => id === document.categoryIds[0]);
  const preview = previewOf(document);
  // `check_status` needs both an approved document and one that is not private. `total_page`
  // counts the whole document, `preview_images_count` just the images sent.
  return {
    id: document.id,
    title: document.title,
    ext: document.ext,
    size: document.size,
    total_page: document.pages,
    preview_images: preview,
    preview_images_count: preview.length,
    download_url: document.url,
    user_id: document.uploaderId,
    user: uploader && userRecord(viewer, uploader),
    cate: category ? [{ id: category.id, name: category.name }] : [],
    check_info_id: document.circleId,
    price: document.price,
    security_level: document.securityLevel,
    status: document.status,
    check_status: flag(document.status === APPROVED && document.securityLevel !== PRIVATE),
    check_reason: document.reason,
    views: document.downloads,
    is_collected: flag(document.collectedBy.includes(viewer.me.id)),
    created_at: timeText(document.createdAt),
    updated_at: timeText(document.createdAt),
  };
}
