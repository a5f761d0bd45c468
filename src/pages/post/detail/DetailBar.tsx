import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { cappedCount } from '@/base/number';
import { color, type ColorName, radius } from '@/base/tokens';
import { Pulse } from '@/components/PostItem/Pulse';
import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface DetailBarProps {
  /** The words in the field. */
  prompt: string;
  /** Puts a pencil before them. */
  pencil?: boolean;
  onWrite: () => void;
  /** Ends the bar with "赞赏". */
  onReward?: () => void;
  /** The tools after the field. */
  children?: ReactNode;
}

/** The foot of every detail page: the field that leads to writing, then its tools. */
export function DetailBar({ prompt, pencil = false, onWrite, onReward, children }: DetailBarProps) {
  return (
    <BottomBar style={styles.bar}>
      <Tap onPress={() => onWrite()} hitSlop={{ top: 5, bottom: 5 }} style={styles.field}>
        {pencil && <Icon name="note-pencil" size={16} color="meta" />}
        <Text color="meta" numberOfLines={1} style={styles.prompt}>
          {prompt}
        </Text>
      </Tap>
      {children && <View style={styles.tools}>{children}</View>}
      {onReward && <RewardButton onPress={onReward} />}
    </BottomBar>
  );
}

export function RewardButton({ onPress }: { onPress: () => void }) {
  return <Button kind="soft" size={32} title="赞赏" onPress={onPress} style={styles.reward} />;
}

interface ToolProps {
  icon: IconName;
  /** Stands under the icon unless there is a `count`; a screen reader says it always. */
  label: string;
  /** A number is cut at "999+"; a text stands as it is. */
  count?: number | string;
  /** For a tool that is switched on and off. */
  isOn?: boolean;
  tint?: ColorName;
  wordsTint?: ColorName;
  /** The icon grows once each time this goes up. */
  pulses?: number;
  onPress: () => void;
  /** Lies over the tool. */
  children?: ReactNode;
}

/** An icon over its word or its count. */
export function Tool({ pulses = 0, ...props }: ToolProps) {
  const { icon, label, count = label, isOn, tint = 'ink2', wordsTint = 'ink2', onPress, children } = props;
  const drawing = <Icon name={icon} color={tint} />;
  return (
    <Tap label={label} aria-selected={isOn} onPress={() => onPress()} style={styles.tool}>
      {pulses > 0 ? <Pulse key={pulses}>{drawing}</Pulse> : drawing}
      <Text color={wordsTint} numberOfLines={1} style={styles.words}>
        {typeof count === 'number' ? cappedCount(count) : count}
      </Text>
      {children}
    </Tap>
  );
}

type ToggleProps = Pick<ToolProps, 'count' | 'onPress' | 'children'> & { isOn: boolean };

const liked = { icon: 'thumbs-up-fill', tint: 'act', wordsTint: 'actText' } as const;
const collected = { icon: 'star-fill', tint: 'star' } as const;

export function LikeTool(props: ToggleProps) {
  const [likes, setLikes] = useState(0);

  function press() {
    if (!props.isOn) setLikes(likes + 1);
    props.onPress();
  }

  return (
    <Tool
      label="点赞"
      icon="thumbs-up"
      {...props}
      {...(props.isOn && liked)}
      pulses={likes}
      onPress={press}
    />
  );
}

export function CollectTool(props: ToggleProps) {
  return <Tool label="收藏" icon="star" {...props} {...(props.isOn && collected)} />;
}

const styles = createStyles({
  bar: { gap: 8 },
  field: {
    flex: 1,
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    borderRadius: radius.pill,
    backgroundColor: color.fill,
  },
  prompt: { flexShrink: 1, fontSize: 14, lineHeight: 20 },
  tools: { flexDirection: 'row' },
  tool: { minWidth: 44, height: 48, alignItems: 'center', justifyContent: 'center' },
  words: { fontSize: 10, lineHeight: 14, fontVariant: ['tabular-nums'] },
  reward: { paddingHorizontal: 13 },
});
