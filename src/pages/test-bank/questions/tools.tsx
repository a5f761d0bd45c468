import { useState } from 'react';
import { View } from 'react-native';

import MoreShareButsModel from '@/components/MoreShareButsModel';
import type { TestItem } from '@/models/TestItem';
import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { BarStar, BarTool } from '@/ui/BottomBar/BarTool';
import { Button } from '@/ui/Button';
import { Sheet } from '@/ui/Sheet';
import { togglePostCollect } from '@/utils/posts/postActions';

import { AnalyzeView } from '../analysis/AnalyzeView';
import { TestQAList } from '../analysis/TestQAList';
import { questionShareOptions } from './questionShareOptions';
import { useAsk } from './useAsk';

// The buttons in the bar under a question. Each brings the sheet that it opens.

export function AnalysisTool({ question }: { question: TestItem }) {
  // The pager may turn on under the sheet, after "提交答案".
  const [read, setRead] = useState<TestItem>();
  return (
    <>
      <BarTool title="解析" icon="lightbulb" onPress={() => setRead(question)} style={styles.tool} />
      {read && (
        <Sheet closeIcon shadeCloses={false} onClose={() => setRead(undefined)}>
          <View style={styles.analysis}>
            <TestQAList testId={read.id} header={<AnalyzeView analyzeObj={read.analyze} mode="analyze" />} />
          </View>
        </Sheet>
      )}
    </>
  );
}

interface CollectToolProps {
  question: TestItem | undefined;
  /** A tap without the question asks for it. */
  onMissing?: (() => unknown) | undefined;
}

export function CollectTool({ question, onMissing }: CollectToolProps) {
  return (
    <BarStar
      isCollected={!!question?.isCollect}
      onPress={() => (question ? togglePostCollect(question, { toasts: true }) : onMissing?.())}
      style={styles.tool}
    />
  );
}

export function AskTool({ question, chapterId }: { question: TestItem; chapterId: string }) {
  const [ask, sheet] = useAsk(question, chapterId);
  return (
    <>
      <BarTool title="提问" icon="question" onPress={ask} style={styles.tool} />
      {sheet}
    </>
  );
}

interface ShareToolProps {
  question: Pick<TestItem, 'id' | 'title'>;
  thumbnail?: string;
}

export function ShareTool({ question, thumbnail }: ShareToolProps) {
  const [shared, setShared] = useState<ShareToolProps['question']>();
  return (
    <>
      <BarTool title="分享" icon="share-fat" onPress={() => setShared(question)} style={styles.tool} />
      {shared && (
        <MoreShareButsModel
          options={questionShareOptions(shared, thumbnail)}
          showTimeline="1"
          onClose={() => setShared(undefined)}
        />
      )}
    </>
  );
}

export function WideButton({ title, onPress }: { title: string; onPress: () => void }) {
  return <Button title={title} size={36} onPress={onPress} style={styles.wide} />;
}

interface SolvedBarProps {
  testId: string;
  /** Missing until it has loaded; it can be shared before that. */
  question: TestItem | undefined;
  chapterId: string;
  thumbnail?: string;
  /** A tap that needs the question asks for it. */
  onMissing?: () => unknown;
}

/** The bar under a question that is shown with its analysis. */
export function SolvedBar({ testId, question, chapterId, thumbnail, onMissing }: SolvedBarProps) {
  const [ask, sheet] = useAsk(question, chapterId);
  return (
    <BottomBar>
      <WideButton title="问大家" onPress={() => (question ? ask() : onMissing?.())} />
      <CollectTool question={question} onMissing={onMissing} />
      <ShareTool question={{ id: testId, title: question?.title ?? '' }} thumbnail={thumbnail} />
      {sheet}
    </BottomBar>
  );
}

const styles = createStyles({
  // The words end flush with the page's margin, and the tap area reaches beyond it.
  tool: { width: 44, marginRight: -8, marginLeft: 4 },
  wide: { flex: 1, height: 38, paddingHorizontal: 8 },
  analysis: { height: 500, flexShrink: 1 },
});
