/*
 * Shows the levels of one quiz theme with shortcuts to the wrong-question book, the ranking and
 * sharing. The list is loaded again on every show of the page, and kept plays are saved then too.
 * Starting a level asks the server first; its answer and the level are merged into one record,
 * which travels to the answer page as JSON text in the query. Starting and the book both require a
 * certified member.
 */
import { View } from 'react-native';

import { asText } from '@/base/fields';
import { color, radius } from '@/base/tokens';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { GameLevel } from '@/models/GameLevel';
import { QUIZ_BOOK } from '@/pages/test-bank/book/useWrongBook';
import { toast, withLoading } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { open, usePage, useQuery, useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { accepted, attempt, type Envelope, fieldsOf, rowsAs } from '@/services/response';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { QuizFrame } from './frame/QuizFrame';
import { useQuizCard } from './frame/useQuizCard';
import { LevelCard } from './levels/LevelCard';
import { saveKeptPlays } from './outcome/unsavedPlays';

export default function LevelsPage() {
  const page = usePage();
  const query = useQuery<'/pages/test-game/index'>();
  // An empty query value counts as missing here, so it also becomes '1'.
  const themeType = query.themeType || '1';
  const topicType = query.topicType || '1';
  // A play changes a level's status and its leaders.
  const { value: shown, isLoading } = useLoaded(() => Api.gameList({ type: themeType }), readLevels, {
    everyShow: true,
  });
  useLoadingOverlay(isLoading, '加载中...');
  useShow(saveKeptPlays);
  const needCard = useQuizCard({ themeType, topicType });
  // The guide has to be rendered below for the check to have something to show to an uncertified
  // member.
  const [checkCertified, cardGuide] = useCardGuide({ guide: 'modal', guidelMessage: '开始闯关' });

  // The order matters: an uncertified member is sent to the guide before anything else, and a
  // level done for today ends in a toast, both before a request that would begin a play on the
  // server.
  const [start] = useSubmitOnce(async (level: GameLevel) => {
    if (!checkCertified()) return;
    if (level.game_status === 1) return toast('谢谢参与,请明天再来！');
    const response = await withLoading(attempt(Api.gameBeginTime({ id: level.id })), { text: '加载中...' });
    // The member may have left while the request ran; opening the play then would put it over
    // another page. A refused start stays here as well.
    if (!page.isOnTop() || !accepted(response)) return;
    const started = fieldsOf(response);
    // Both records have an id. The started play's is copied to game_time_id first, because the
    // level's fields are assigned last and overwrite it: a play 77 of level '935' gives id '935'
    // and game_time_id 77.
    const nowItem = JSON.stringify(
      Object.assign({ ...started.json, game_time_id: started.raw('id') }, level),
    );
    open('/pages/test-game/answer', { id: level.id, nowItem });
  });

  // Without the server's words there is no card, and nothing is shared.
  async function share() {
    const card = await needCard();
    if (card) void host.wechatShareMiniApp(card);
  }

  function openBook() {
    if (checkCertified()) open('/pages/test-bank/fault', { type: topicType, gameType: QUIZ_BOOK });
  }

  // Until the first load ends, the title is empty and no cards are drawn, but the tools already
  // work.
  return (
    <QuizFrame titleImage={shown?.titleImage ?? ''}>
      <View style={styles.tools}>
        <Tool title="错题本" icon="notebook-duotone" onPress={openBook} />
        <Tool
          title="排行榜"
          icon="trophy-duotone"
          onPress={() => open('/pages/test-game/rank', { themeType })}
        />
        <Tool title="分享" icon="share-fat-duotone" onPress={share} />
      </View>
      <View style={styles.levels}>
        {shown?.levels.map((level, position) => (
          <LevelCard key={position} level={level} themeType={themeType} onStart={() => start(level)} />
        ))}
      </View>
      {cardGuide}
    </QuizFrame>
  );
}

/**
 * The title picture's address stands in the envelope beside the data, not in the level rows, hence
 * the second parameter.
 */
const readLevels = (data: unknown, { top_image }: Envelope) => ({
  levels: rowsAs(GameLevel.parseJson)(data),
  titleImage: asText(top_image),
});

function Tool({ title, icon, onPress }: { title: string; icon: IconName; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.tool}>
      <Icon name={icon} size={34} />
      <Text variant="name">{title}</Text>
    </Tap>
  );
}

const styles = createStyles({
  tools: { width: 337, flexDirection: 'row', borderRadius: radius.card, backgroundColor: color.white },
  tool: { flex: 1, height: 118, alignItems: 'center', justifyContent: 'center', gap: 9 },
  // A little more than two cards, so that rounding never pushes the second into the next row.
  levels: { width: 352, flexDirection: 'row', flexWrap: 'wrap', paddingLeft: 1 },
});
