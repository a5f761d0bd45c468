import AsyncStorage from '@react-native-async-storage/async-storage';

/** The device's key-value store: JSON values under text keys. */
export const VE = {
  /** `undefined` when the key is missing or the read fails. What an older version stored can have any shape. */
  async getStorage(key: string): Promise<unknown> {
    try {
      const text = await AsyncStorage.getItem(key);
      return text === null ? undefined : (JSON.parse(text) ?? undefined);
    } catch {
      return undefined;
    }
  },

  /** Rejects when the write fails. Storing `undefined` or `null` removes the key. */
  async setStorage(key: string, value: unknown) {
    if (value === undefined || value === null) await AsyncStorage.removeItem(key);
    else await AsyncStorage.setItem(key, JSON.stringify(value));
  },

  /** Like `setStorage` for keys that belong together: those that get a value get it in one write. */
  async setStorageTogether(values: Record<string, unknown>) {
    const entries = Object.entries(values);
    const gone = entries.filter(([, value]) => value == null).map(([key]) => key);
    const kept = entries.filter(([key]) => !gone.includes(key));
    if (gone.length > 0) await AsyncStorage.multiRemove(gone);
    if (kept.length > 0)
      await AsyncStorage.multiSet(kept.map(([key, value]) => [key, JSON.stringify(value)]));
  },

  /** Starts the write; a failure is ignored. */
  setStorageSync(key: string, value: unknown) {
    VE.setStorage(key, value).catch(() => {});
  },
};
