/*
 * Renders the blocks of a project's detail: a header with facts and dates, a numbered section for
 * a text in HTML, and a box that hides an amount of money. The data comes in through props, and
 * the one piece of state is whether the amount is shown. The header takes its title and state from
 * the project card's parts, while the section sends its markup through `flattened` before showing
 * it as plain text.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { RecruitProject } from '@/models/RecruitProject';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { DashedLine, Hairline } from '@/ui/Divider';
import { Text } from '@/ui/Text';

import { cardStyles } from './cardStyles';
import { flattened } from './markup';
import { ProjectState, ProjectTitle } from './ProjectCard';

export function ProjectHeader({ project }: { project: RecruitProject }) {
  // Each label is both the text of a row and its React key, so two facts can't share a label. The
  // rows follow the order written here, which JavaScript keeps for such string keys. Two regions A
  // and B appear as "A/B".
  const facts = {
    '适应症：': project.indication,
    '招募人数：': `${project.patientsSought}人`,
    '开展区域：': project.regions.join('/'),
  };
  return (
    <View style={styles.header}>
      <View style={styles.facts}>
        <ProjectTitle project={project} tagLength={10} variant="headline" />
        {Object.entries(facts).map(([label, value]) => (
          <Text key={label} style={cardStyles.words}>
            <Text color="meta" style={cardStyles.words}>
              {label}
            </Text>
            {value}
          </Text>
        ))}
      </View>
      <ProjectState project={project} />
      <Hairline />
      <Text
        variant="meta"
        color="meta"
      >{`创建日期：${project.createdOn}    更新日期：${project.updatedOn}`}</Text>
    </View>
  );
}

/**
 * The number comes from the caller and is not counted here, so a caller that leaves a section out
 * has to number the following ones itself.
 */
export function NumberedSection({
  number,
  title,
  markup,
}: {
  number: number;
  title: string;
  markup: string;
}) {
  return (
    <View style={styles.section}>
      <View style={styles.sectionHead}>
        <View style={styles.circle}>
          <Text variant="meta" color="white" weight="600">
            {number}
          </Text>
        </View>
        <Text variant="bar">{title}</Text>
      </View>
      <DashedLine />
      <Text color="ink2">{flattened(markup)}</Text>
    </View>
  );
}

/** Masked at first, since a patient may be looking on. */
export function ExpectedIncome({ price }: { price: string }) {
  // Local state, so a newly mounted box starts masked again. The mask has six asterisks whatever
  // the price, and thus does not reveal how many digits it has.
  const [isShown, setIsShown] = useState(false);
  return (
    <View style={styles.income}>
      <View style={styles.amount}>
        <Text variant="small" color="meta">
          预期收益（点击查看可看见）
        </Text>
        <Text variant="headline" color={isShown ? 'redText' : 'ink'}>
          {isShown ? `¥${price}` : '******'}
        </Text>
      </View>
      <Button kind="quiet" size={28} title={isShown ? '隐藏' : '查看'} onPress={() => setIsShown(!isShown)} />
    </View>
  );
}

const styles = createStyles({
  header: { gap: 11, paddingTop: 6, paddingBottom: 12, paddingHorizontal: space.gutter },
  facts: { gap: 7 },
  section: { gap: 9 },
  sectionHead: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  circle: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.teal,
  },
  income: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  amount: { flex: 1, minWidth: 0, gap: 2 },
});
