import { useState } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { RewardPriceOption } from '@/models/RewardPriceOption';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { accepted, attempt } from '@/services/response';
import { Button } from '@/ui/Button';
import { Sheet } from '@/ui/Sheet';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useRows } from '@/utils/loading/useRows';
import type { Item } from '@/utils/purchases/orders';
import { usePurchase, wechatOrder } from '@/utils/purchases/usePurchase';

/** The post, or with the type "1" the article, whose author is rewarded. */
interface Reward {
  postId: string;
  type: string;
}

export const itemOf = ({ postId, type }: Reward): Item => ({ kind: 'reward', id: `${type} ${postId}` });

/** Says when they do not come, since the sheet offers nothing without them. */
function askForPrices() {
  const answer = Api.priceList();
  void attempt(answer).then((response) => accepted(response));
  return answer;
}

interface AdmirePayModalProps {
  reward: Reward;
  onClose: () => void;
}

/** The sheet in which a reader chooses an amount and pays it to the author. */
export function AdmirePayModal({ reward, onClose }: AdmirePayModalProps) {
  const options = useRows(askForPrices, RewardPriceOption.parseJson);
  const [chosenIndex, setChosenIndex] = useState(0);
  const chosen = options[chosenIndex];
  const pay = usePurchase(itemOf(reward), {
    orderingText: '准备支付',
    order: async () => wechatOrder(await attempt(Api.payAdmire({ ...reward, priceId: chosen?.id }))),
  });

  return (
    <Sheet title="赞赏作者" closeIcon onClose={onClose}>
      <View role="radiogroup" style={styles.tiles}>
        {options.map((option, index) => (
          <View key={option.id} style={styles.place}>
            <Tap
              role="radio"
              aria-checked={option === chosen}
              onPress={() => setChosenIndex(index)}
              style={[styles.tile, option === chosen && styles.chosen]}
            >
              <Text color={option === chosen ? 'white' : 'ink'} numberOfLines={1} style={styles.amount}>
                {option.title}
              </Text>
            </Tap>
          </View>
        ))}
      </View>
      {chosen && <Button title="发红包" onPress={pay} style={styles.pay} />}
      <Text variant="meta" color="meta" style={styles.tip}>
        您的红包将直接进入作者钱包
      </Text>
    </Sheet>
  );
}

const GAP = 9;

const styles = createStyles({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', rowGap: GAP, marginHorizontal: space.form - GAP / 2 },
  place: { width: '33.33%', paddingHorizontal: GAP / 2 },
  tile: {
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  chosen: { backgroundColor: color.teal },
  amount: { fontSize: 17, fontWeight: '600' },
  pay: { marginTop: 20, marginHorizontal: space.form },
  tip: { marginTop: 10, marginBottom: 12, textAlign: 'center' },
});
