/*
 * Collects diseases, a treatment and an optional supplement for one case and submits them as a
 * comment on that post. The two texts are local state, while the diseases live in the shared
 * choices, which the author's tags, the validation and the request all use. Once the server
 * accepts the comment, events tell the rest of the app about it, and leaving the page is a step of
 * its own.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { ComposerFrame, LONGEST_TEXT, useChoices, usePublish } from '@/components/Composer';
import { Comment, commentCreated, commentsCounted } from '@/models/Comment';
import type { Disease } from '@/models/Disease';
import { Post } from '@/models/Post';
import { toast } from '@/platform/dialogs';
import { back, open, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { dataOf } from '@/services/response';
import { Chip } from '@/ui/Chip';
import { useLoaded } from '@/utils/loading/useLoaded';
import { requestNotification } from '@/utils/notifications/requestNotification';

import { ButtonAndChips } from './caseForm/ButtonAndChips';
import { DiseaseChips, NO_DISEASE } from './caseForm/diseases';
import { Section, CaseTextBox } from './caseForm/sections';
import { INCOMPLETE } from './caseForm/useCaseForm';

const AGREEMENT = '同意作者治疗方法';
const BOX = { height: 130, maxLength: LONGEST_TEXT };

/** A colleague's diagnosis and treatment for a case, published as a comment on it. */
export default function OpinionPage() {
  const { id: postId = '' } = useQuery<'/pages/create/opinion'>();
  const [treatment, setTreatment] = useState('');
  const [supplemental, setSupplemental] = useState('');
  const { diseases } = useChoices();

  // The two texts alone count as work; chosen diseases do not.
  const { frame } = usePublish({
    hasWork: treatment !== '' || supplemental !== '',
    // Reads the diseases with get() at the moment of checking, as send does later, so neither
    // depends on this component having rendered again after a choice.
    rules: () => [
      { fails: diseases.get().length === 0, toast: NO_DISEASE },
      { fails: treatment === '', toast: INCOMPLETE },
    ],
    send: () =>
      Api.submitComment({
        postId,
        diseases_id: diseases.get().map(({ id }) => id),
        treatment,
        supplemental,
      }),
    onAccepted(response) {
      commentCreated.tell(Comment.parseJson(dataOf(response)));
      // Tells a step of one rather than a total, because this page does not hold the current
      // count.
      commentsCounted.tell({ postId, by: 1 });
    },
    async leave(stay) {
      toast('发送成功');
      requestNotification();
      // Awaited so that back() runs after the pause, with the toast already requested.
      await stay(600);
      back();
    },
  });

  return (
    <ComposerFrame title="诊疗意见" {...frame}>
      {postId !== '' && <Diagnosis postId={postId} />}
      <Section title="治疗方法：">
        <CaseTextBox {...BOX} label="治疗方法" value={treatment} onChangeText={setTreatment} />
        <Chip title={AGREEMENT} onPress={() => setTreatment(AGREEMENT)} style={styles.agreement} />
      </Section>
      <Section title="补充说明：">
        <CaseTextBox {...BOX} label="补充说明" value={supplemental} onChangeText={setSupplemental} />
      </Section>
    </ComposerFrame>
  );
}

function Diagnosis({ postId }: { postId: string }) {
  const { diseases } = useChoices();
  const { value: illnessCase } = useLoaded(() => Api.postDetails({ postId }), Post.parseJson);
  // The whole section waits for the case, because the id given to the disease picker and the
  // author's tags both come from it.
  if (!illnessCase) return null;

  function adopt(disease: Disease) {
    const chosen = diseases.get();
    // Adds without ever removing, and compares ids because the same disease may arrive as another
    // object. With 804 already chosen, tapping the author's chip for 804 changes nothing; tapping
    // 805 sets a new array of both.
    if (!chosen.some(({ id }) => id === disease.id)) diseases.set([...chosen, disease]);
  }

  return (
    <Section title="诊断：">
      <DiseaseChips />
      <ButtonAndChips
        name="diseases"
        title="选择疾病"
        onPress={() => open('/pages/create/select-illness', { id: illnessCase.topicType })}
      >
        <View style={styles.authors}>
          {illnessCase.illnessCaseTagList.map((disease) => (
            <Chip
              key={disease.id}
              tag="作者"
              title={disease.chinaName}
              end="plus"
              onPress={() => adopt(disease)}
            />
          ))}
        </View>
      </ButtonAndChips>
    </Section>
  );
}

const styles = createStyles({
  authors: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  agreement: { alignSelf: 'flex-start' },
});
