/*
 * Draws a PDF as a column of canvases, one for each page. The pdf.js reader is fetched with the
 * first file and shared from then on. Pages are drawn one after another and appended as they
 * finish, so the first is visible before the rest are ready. When the file changes or the view
 * goes, an abort signal stops the drawing.
 */
import type * as PdfJs from 'pdfjs-dist';
import { useEffect, useEffectEvent, useRef } from 'react';

import { color } from '@/base/tokens';

/** Where the preview's server hands out the reader, which is too large for the bundler to be worth its time. */
const READER = '/preview/pdf';

/**
 * Holds the promise rather than the reader, so that two files opened at once add only one script.
 */
let reader: Promise<typeof PdfJs> | undefined;

async function loadReader() {
  const script = Object.assign(document.createElement('script'), {
    type: 'module',
    src: `${READER}/legacy/build/pdf.min.mjs`,
  });
  await new Promise((resolve, reject) => {
    script.addEventListener('load', resolve);
    script.addEventListener('error', reject);
    document.head.append(script);
  });
  // The script leaves its library on the global object, so this may be read only after the `load`
  // event.
  const { pdfjsLib } = globalThis as unknown as { pdfjsLib: typeof PdfJs };
  pdfjsLib.GlobalWorkerOptions.workerSrc = `${READER}/legacy/build/pdf.worker.min.mjs`;
  return pdfjsLib;
}

async function drawPage(page: PdfJs.PDFPageProxy) {
  // One canvas pixel for each pixel of the screen: a page 600 wide in a window of 400 at a ratio
  // of 3 gets the scale 1200 / 600 = 2. The style then shrinks the canvas to the width of the
  // list.
  const scale = (innerWidth * devicePixelRatio) / page.getViewport({ scale: 1 }).width;
  const viewport = page.getViewport({ scale });
  const canvas = Object.assign(document.createElement('canvas'), {
    width: viewport.width,
    height: viewport.height,
    role: 'img',
    ariaLabel: `第${page.pageNumber}页`,
  });
  canvas.style.cssText = 'display:block;width:100%;margin-bottom:8px';
  await page.render({ canvas, viewport }).promise;
  return canvas;
}

async function drawPages(file: Blob, leaving: AbortSignal, onPage: (canvas: HTMLCanvasElement) => void) {
  const { getDocument } = await (reader ??= loadReader());
  const opening = getDocument({ data: await file.arrayBuffer(), cMapUrl: `${READER}/cmaps/` });
  try {
    const pdf = await opening.promise;
    for (let number = 1; number <= pdf.numPages; number++) {
      const canvas = await drawPage(await pdf.getPage(number));
      // The file may have been left while the page was being drawn, and its canvas must not land
      // among those of the next file.
      if (leaving.aborted) return;
      onPage(canvas);
    }
  } finally {
    // Runs after the last page, an early return and a failure alike, and frees what the reader
    // holds for this document.
    void opening.destroy();
  }
}

interface Props {
  file: Blob;
  onFirstPage: () => void;
  onFailure: () => void;
}

/** Plays the iPhone's web view, which shows a PDF by itself: a sandboxed frame in a browser does not. */
export function PdfPages({ file, onFirstPage, onFailure }: Props) {
  const list = useRef<HTMLDivElement>(null);
  const tellFirstPage = useEffectEvent(onFirstPage);
  const tellFailure = useEffectEvent(onFailure);

  useEffect(() => {
    // Kept for the cleanup, when the ref may already be empty.
    const pages = list.current;
    const leaving = new AbortController();
    drawPages(file, leaving.signal, (canvas) => {
      pages?.append(canvas);
      // Counts on the cleanup having emptied the list: otherwise a second file would never reach a
      // count of 1.
      if (pages?.childElementCount === 1) tellFirstPage();
    }).catch(() => leaving.signal.aborted || tellFailure());
    return () => {
      leaving.abort();
      pages?.replaceChildren();
    };
  }, [file]);

  return (
    <div ref={list} style={{ position: 'absolute', inset: 0, overflowY: 'auto', background: color.ground }} />
  );
}
