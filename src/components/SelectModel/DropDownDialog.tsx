/*
 * Shows a popup with a field that unfolds a list of items and a button that confirms the choice.
 * Two states drive it: the item picked so far and whether the list is open. Picking a row sets
 * both but reports nothing; the button hands the item over through the popup's `leave`. The list
 * is a later sibling of the dialog, so it is painted over the button.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { color, radius, shadow } from '@/base/tokens';
import { toast } from '@/platform/dialogs';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { CloseIcon } from '@/ui/Overlay/CloseIcon';
import { Popup } from '@/ui/Popup';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import type { DialogProps, SelectItem } from './dialog';

export function DropDownDialog<Item extends SelectItem>(props: DialogProps<Item> & { defaultSelect?: Item }) {
  const { title, items, onChoose, onClose } = props;
  // The default is only the starting value: a different `defaultSelect` in a later render changes
  // nothing here.
  const [chosen, setChosen] = useState(props.defaultSelect);
  // A tap on the field sets this to `!isOpen && !isEmpty`, so an empty list cannot be unfolded.
  const [isOpen, setOpen] = useState(false);
  const isEmpty = items.length === 0;

  // The list closes, but the dialog stays, so the member can still change the choice before
  // confirming.
  function pick(item: Item) {
    setChosen(item);
    setOpen(false);
  }

  // Rows are highlighted by title, not by identity, so a default that is a separate object with
  // the same title is marked too. Confirming with nothing chosen only shows a toast and leaves the
  // dialog open.
  return (
    <Popup onClose={onClose} style={styles.room}>
      {(leave) => (
        <>
          <View style={styles.dialog}>
            <Text role="heading" numberOfLines={1} style={styles.title}>
              {title}
            </Text>
            <Tap aria-expanded={isOpen} onPress={() => setOpen(!isOpen && !isEmpty)} style={styles.field}>
              <Text numberOfLines={1} color={chosen ? 'ink' : 'hint'} style={styles.value}>
                {chosen?.title ?? (isEmpty ? '暂无选项' : '请选择')}
              </Text>
              <Icon name={isOpen ? 'caret-up' : 'caret-down'} size={15} color="meta" />
            </Tap>
            <Button
              title="确定"
              kind="outline"
              size={36}
              onPress={() => (chosen ? leave(() => onChoose(chosen)) : toast('请选择一项'))}
              style={styles.button}
            />
            <CloseIcon onPress={() => leave(onClose)} />
          </View>
          {isOpen && (
            <ScrollView style={styles.dropDown}>
              {items.map((item, at) => (
                <Tap key={at} feedback="ground" onPress={() => pick(item)} style={styles.row}>
                  <Text numberOfLines={1} color={item.title === chosen?.title ? 'tealText' : 'ink'}>
                    {item.title}
                  </Text>
                </Tap>
              ))}
            </ScrollView>
          )}
        </>
      )}
    </Popup>
  );
}

// The drop-down hangs out of the dialog. Android scrolls nothing outside its parent, so the dialog stands in
// a taller, invisible one.
const OVERHANG = 96;
/**
 * `top` counts from the dialog's upper edge. In the room the list starts at 96 + 92 + 47 + 4 = 239
 * and, at its full 200, ends at 439, inside the room's 96 + 260 + 96 = 452. Keep that true when
 * changing any of these sizes.
 */
const FIELD = { top: 92, width: 163, height: 47 };

/**
 * The title's height is `FIELD.top`, which is what puts the field at the place that the drop-down
 * reckons with.
 */
const styles = createStyles({
  room: {
    width: 270,
    alignItems: 'center',
    padding: 0,
    paddingTop: OVERHANG,
    paddingBottom: OVERHANG,
    backgroundColor: 'transparent',
  },
  dialog: { width: 270, height: 260, alignItems: 'center', borderRadius: 15, backgroundColor: color.white },
  title: { height: FIELD.top, paddingTop: 32, paddingHorizontal: 40, fontSize: 17, fontWeight: '600' },
  field: {
    width: FIELD.width,
    height: FIELD.height,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 13,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  value: { flex: 1 },
  button: { width: 190, marginTop: 50 },
  dropDown: {
    position: 'absolute',
    top: OVERHANG + FIELD.top + FIELD.height + 4,
    width: FIELD.width,
    maxHeight: 200,
    borderRadius: radius.box,
    borderWidth: 1,
    borderColor: color.line,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  row: { height: 40, justifyContent: 'center', paddingHorizontal: 12 },
});
