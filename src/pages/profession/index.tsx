/*
 * Offers the professions as tiles and takes the chosen one on to the certification form. The
 * choice stays local to the page until the member goes on; then it is put in the store, where the
 * form reads it. Whenever the page is shown it also checks whether the member still has to give a
 * mobile number, and if so makes way for the page that asks for it.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { FormPage } from '@/components/FormPage';
import type { ProfessionItem } from '@/models/ProfessionItem';
import { User } from '@/models/User';
import { open, replace, usePage, useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { store } from '@/store';
import { professionActions } from '@/store/profession';
import { Button } from '@/ui/Button';
import { Picture } from '@/ui/Picture';
import { FirstLoading } from '@/ui/Spinner';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { NumberStep } from '@/utils/account/NumberStep';

import { useProfessions } from './forms/useProfessions';

/** The first step of the certification. */
export default function ChooseProfessionPage() {
  const page = usePage();
  // `undefined` shows the loading sign. An empty list shows neither the sign nor tiles, and the
  // button stays disabled.
  const professions = useProfessions();
  const [chosen, setChosen] = useState<ProfessionItem>();

  useShow(async () => {
    // The current user is read after this wait, not before, so that the check does not run on a
    // user who is not there yet.
    await User.ready;
    const user = User.currentUser;
    // A user with full account right is let through without a number, and so is a visitor with no
    // current user.
    const lacksMobile = user && !user.mobile && !user.hasFullAccountRight;
    // The member may have gone to another page during the wait. `replace` would then act on a page
    // that has nothing to do with this check.
    if (lacksMobile && page.isOnTop()) replace('/pages/login/input-phone', { type: NumberStep.wechat });
  });

  // The store is filled before the page opens, because the form takes its profession from there
  // and gets nothing in the query. The button is disabled without a choice, so `chosen` is set
  // here.
  function goOn() {
    store.dispatch(professionActions.inputMajor(chosen));
    open('/pages/profession/form');
  }

  return (
    <FormPage
      heading="选择您的身份"
      buttons={<Button title="下一步（1/2）" disabled={!chosen} onPress={goOn} />}
    >
      {!professions && <FirstLoading />}
      <View role="radiogroup" style={styles.tiles}>
        {professions?.map((profession) => (
          <Tile
            key={profession.id}
            profession={profession}
            isChosen={profession.id === chosen?.id}
            onPress={() => setChosen(profession)}
          />
        ))}
      </View>
    </FormPage>
  );
}

interface TileProps {
  profession: ProfessionItem;
  isChosen: boolean;
  onPress: () => void;
}

/**
 * Acts as one radio button of the group. The state comes from outside, where tiles are compared by
 * profession id, so choosing one releases the one before.
 */
function Tile({ profession, isChosen, onPress }: TileProps) {
  return (
    <Tap
      role="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.tile, isChosen && styles.chosen]}
    >
      <View style={styles.frame}>
        <Picture src={profession.icon} fit="contain" style={styles.icon} />
      </View>
      <Text weight={isChosen ? '600' : '400'} numberOfLines={1}>
        {profession.name}
      </Text>
    </Tap>
  );
}

/**
 * An unchosen tile also has a border, in its own fill colour. Choosing changes colours but not the
 * size, so nothing shifts.
 */
const styles = createStyles({
  // The gap between two tiles is what is left over, so that rounding never pushes the second into a new row.
  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 8,
    paddingHorizontal: space.form,
    paddingVertical: 8,
  },
  tile: {
    width: 167.5,
    height: 118,
    alignItems: 'center',
    gap: 6,
    paddingTop: 18,
    paddingHorizontal: 8,
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: color.fill,
    backgroundColor: color.fill,
  },
  chosen: { borderColor: color.teal, backgroundColor: color.tealTint },
  frame: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.white,
  },
  icon: { width: 30, height: 30, backgroundColor: 'transparent' },
});
