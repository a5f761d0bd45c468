import type { ReactElement, Ref } from 'react';

export interface TrackHandle {
  goTo(slot: number, animated: boolean): void;
}

/** The bare row that snaps from slot to slot. It fills its parent, and each child is one slot. */
export interface TrackProps {
  ref: Ref<TrackHandle>;
  initialSlot: number;
  children: ReactElement[];
  /** The member, not `goTo`, has set it moving. */
  onDragStart: () => void;
  /** 1.5 is half-way between the second slot and the third. */
  onMove: (position: number) => void;
  onRest: (slot: number) => void;
}
