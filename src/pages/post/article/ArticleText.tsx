import { View } from 'react-native';

import { settings } from '@/base/settings';
import { radius, space } from '@/base/tokens';
import { showImages } from '@/components/ImagePreview';
import type { Article } from '@/models/Article';
import type { Media } from '@/models/Media';
import { copyText } from '@/platform/clipboard';
import { toast } from '@/platform/dialogs';
import { createStyles, px } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { Headline } from '../detail/Section';

/** In the picture's pixels, of which two make a design unit. */
const FULL_WIDTH = 677;

/** A picture is stretched to the text's width unless that would more than triple it. */
function sizeOf({ width, height }: Media) {
  if (width <= 0 || height <= 0) return { width: px(FULL_WIDTH / 2), aspectRatio: 16 / 9 };
  const scale = (width >= FULL_WIDTH / 3 ? FULL_WIDTH / width : 1) / 2;
  return { width: px(width * scale), height: px(height * scale) };
}

async function copyContact() {
  if (await copyText(settings.serviceWechatId))
    toast('微信号复制成功\r\n添加微信好友即可', { duration: 4000 });
  else toast('复制失败');
}

/** An article from its title to the note on its source. */
export function ArticleText({ article }: { article: Article }) {
  return (
    <>
      <Headline>{article.title}</Headline>
      <View style={styles.source}>
        <Text variant="meta" color="meta" numberOfLines={1} style={styles.name}>
          {`来源公众号：${article.createUser.name}`}
        </Text>
        <Text variant="meta" color="meta" style={styles.date}>
          {article.date}
        </Text>
      </View>
      <View style={styles.blocks}>
        {article.parseContent.map(({ type, content }, place) =>
          type === 'text' ? (
            <Text key={place} variant="reading">
              {content}
            </Text>
          ) : (
            <Tap
              key={place}
              label="查看图片"
              feedback="none"
              onPress={() => showImages([content.url])}
              style={styles.centred}
            >
              <Picture src={content.url} style={[styles.picture, sizeOf(content)]} />
            </Tap>
          ),
        )}
      </View>
      <View style={styles.notes}>
        <Text variant="meta" color="meta">{`${article.views}次浏览`}</Text>
        <Text variant="meta" color="meta">
          内容来源于微信公众号文章，合作入驻或侵权请
          <Text role="button" color="actText" suppressHighlighting onPress={copyContact}>
            联系我们
          </Text>
        </Text>
      </View>
    </>
  );
}

const styles = createStyles({
  source: { flexDirection: 'row', gap: 10, marginTop: 6, marginHorizontal: space.gutter },
  name: { flexShrink: 1 },
  date: { flexShrink: 0 },
  blocks: { gap: 10, marginTop: 11, marginHorizontal: space.gutter },
  centred: { alignSelf: 'center' },
  picture: { borderRadius: radius.image },
  notes: { gap: 4, marginTop: 14, marginHorizontal: space.gutter },
});
