/*
 * Draws options as the rows of a sheet, keyed by title, so titles must differ.
 */
import { Sheet } from '@/ui/Sheet';
import { SheetRow, type SheetRowProps } from '@/ui/Sheet/SheetRow';

interface OptionSheetProps {
  options: readonly SheetRowProps[];
  onClose: () => void;
}

/** Closes before it calls the chosen option. */
export function OptionSheet({ options, onClose }: OptionSheetProps) {
  return (
    <Sheet fades closeIcon onClose={onClose}>
      {(leave) =>
        options.map(({ title, onPress, showLine }) => (
          <SheetRow
            key={title}
            title={title}
            showLine={showLine}
            onPress={() =>
              leave(() => {
                // `onClose` comes first: an option may open another sheet through the same parent
                // state, which a later `onClose` would clear again.
                onClose();
                onPress();
              })
            }
          />
        ))
      }
    </Sheet>
  );
}
