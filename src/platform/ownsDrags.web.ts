/** A browser would take a finger's drag for going back, and the mouse's for selecting text. */
export const ownsDrags = { touchAction: 'none', userSelect: 'none' };
