const EMAIL = /^\w+([-.]\w+)*@[A-Za-z0-9]+([.-][A-Za-z0-9]+)*\.[A-Za-z0-9]+$/;

/** Stricter than mail itself: no "+", and no blank at either end. */
export const isEmail = (text: string) => EMAIL.test(text);
