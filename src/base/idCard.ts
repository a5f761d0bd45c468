const SHORT_FORM = /^[1-9]\d{7}(0\d|1[0-2])([0-2]\d|3[01])\d{3}$/;
const LONG_FORM = /^[1-9]\d{5}[1-9]\d{3}(0\d|1[0-2])([0-2]\d|3[01])\d{3}[\dX]$/i;

// ISO 7064 MOD 11-2
const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
const CHECK_CHARACTERS = '10X98765432';

/** Whether a resident ID number is well formed. Only the form of 18 characters carries a check character. */
export function isIdCard(text: string) {
  if (SHORT_FORM.test(text)) return true;
  if (!LONG_FORM.test(text)) return false;
  const sum = WEIGHTS.reduce((total, weight, at) => total + weight * Number(text[at]), 0);
  return text.slice(-1).toUpperCase() === CHECK_CHARACTERS[sum % 11];
}
