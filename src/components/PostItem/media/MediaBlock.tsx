import { jpegAddress } from '@/base/imageAddress';
import { type Media, picturesOf } from '@/models/Media';

import { ImageGrid } from './ImageGrid';
import { SingleMedia } from './SingleMedia';
import { type GridImage, Squares } from './Squares';
import { FULL_WIDTH, GAP, MARGIN, scaled } from './units';

interface MediaBlockProps {
  medias: readonly Media[];
  playCount?: number | string;
  isShowAllImages?: boolean;
}

/** The number of all media chooses the layout, but a video is drawn only when it is alone. */
export function MediaBlock({ medias, playCount, isShowAllImages }: MediaBlockProps) {
  const [first] = medias;
  if (first && medias.length === 1) return <SingleMedia media={first} playCount={playCount} />;
  const pictures = picturesOf(medias);
  if (medias.length === 2) return <ImagePair medias={pictures} />;
  if (medias.length === 4) return <ImageQuad medias={pictures} />;
  return <ImageGrid medias={pictures} isShowAllImages={isShowAllImages} />;
}

const PAIR_SIDE = Math.floor((FULL_WIDTH - 2 * MARGIN - GAP) / 2);
const QUAD_SIDE = 232;

/** With a spare point, so that rounding never pushes the second picture into a row of its own. */
const twoColumns = (side: number) => ({
  side,
  cell: scaled(side),
  style: { width: scaled(2 * side + GAP) + 1, marginLeft: scaled(MARGIN), gap: scaled(GAP) },
});

const bare = ({ url }: GridImage) => url;

function ImagePair({ medias }: { medias: readonly GridImage[] }) {
  return <Squares medias={medias} inViewer={bare} {...twoColumns(PAIR_SIDE)} />;
}

const bareForHostAlone = ({ url }: GridImage, whole: string) => ({
  forViewer: jpegAddress(url),
  forHost: whole,
});

function ImageQuad({ medias }: { medias: readonly GridImage[] }) {
  return <Squares medias={medias} inViewer={bareForHostAlone} {...twoColumns(QUAD_SIDE)} />;
}
