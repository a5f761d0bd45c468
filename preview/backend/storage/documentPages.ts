/*
 * Draws a made-up page of a document as SVG from nothing but its file name, which carries the page
 * number and the title in hex. The address builder and the drawing function must therefore agree
 * on that format.
 */
import { addressOfKey } from '../world/media';

export const PAGE_SIZE = { width: 750, height: 1060 };

const SECTIONS = [
  ['适用范围', '供住院医师、规培学员和值班医生在床旁查阅，', '内容以成人常见情形为主，特殊人群另行注明。'],
  ['评估要点', '先看生命体征和意识，再问起病时间与诱因；', '核对过敏史、基础疾病和正在使用的药物。'],
  ['处理顺序', '先处理危及生命的问题，同时完善必要的检查；', '每一步处理之后复评，并记录时间和效果。'],
  ['常见疏漏', '只看单次结果而不与既往对比；', '调整方案之后，没有交代复查的时间。'],
  ['何时请示', '诊断不明、病情加重或处理后未见好转时，', '及时请示上级医师，必要时申请会诊。'],
  ['记录与交接', '写清判断的依据、已做的处理和待查的结果，', '交班时当面说明需要重点观察的指标。'],
];

/**
 * Sections start 190 apart, at 230, 420, 610 and 800, so the last line ends at 896, clear of the
 * page number at 1015.
 */
const SECTIONS_ON_A_PAGE = 4;

/** The address of the picture of a document's page, counted from 1. */
export const pageAddressOf = (title: string, page: number) =>
  addressOfKey(`page/${page}-${Buffer.from(title).toString('hex')}.svg`);

export function drawDocumentPage(fileName: string) {
  // A name that does not fit the pattern still gives a drawing: page 1 with an empty title.
  const [, page = '1', hex = ''] = /^(\d+)-(\w*)\.svg$/.exec(fileName) ?? [];
  const title = Buffer.from(hex, 'hex')
    .toString()
    .replace(/[&<]/g, (mark) => `&#${mark.charCodeAt(0)};`);
  const sections = Array.from({ length: SECTIONS_ON_A_PAGE }, (_, place) => {
    // Numbering runs on across pages while the texts repeat: page 2 has numbers 4 to 7, which pick
    // texts 4, 5, 0 and 1 under the headings 5 to 8.
    const number = (Number(page) - 1) * SECTIONS_ON_A_PAGE + place;
    const [heading, ...lines] = SECTIONS[number % SECTIONS.length] ?? [];
    const top = 230 + place * 190;
    return (
      `<text x="70" y="${top}" font-size="27" font-weight="600">${number + 1}. ${heading}</text>` +
      lines
        .map((line, row) => `<text x="70" y="${top + 52 + row * 44}" fill="#44464C">${line}</text>`)
        .join('')
    );
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${PAGE_SIZE.width}" height="${PAGE_SIZE.height}" font-family="sans-serif" font-size="24" fill="#222222">
    <rect width="100%" height="100%" fill="#FFFFFF"/>
    <text x="375" y="110" font-size="34" font-weight="600" text-anchor="middle">${title}</text>
    <path d="M70 150H680" stroke="#B9BDC6"/>
    ${sections.join('')}
    <text x="375" y="1015" font-size="20" fill="#6C6E75" text-anchor="middle">${page}</text>
  </svg>`;
}
