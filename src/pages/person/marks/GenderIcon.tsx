import { Icon } from '@/ui/Icon';

const MALE = '1';

export const hasGenderIcon = (gender: string) => gender === MALE || gender === '0';

/** White. Renders nothing for a member who does not disclose their gender. */
export function GenderIcon({ gender, size }: { gender: string; size: number }) {
  if (!hasGenderIcon(gender)) return null;
  return (
    <Icon name={gender === MALE ? 'gender-male-bold' : 'gender-female-bold'} size={size} color="white" />
  );
}
