import { color, radius, space } from '@/base/tokens';

/** The box in which a card shows what its post refers to: a document or an exam question. */
export const greyBox = {
  marginTop: 10,
  marginHorizontal: space.gutter,
  paddingVertical: 10,
  paddingHorizontal: 12,
  borderRadius: radius.box,
  backgroundColor: color.fill,
};
