import AsyncStorage from '@react-native-async-storage/async-storage';

/** The device's key-value store: JSON values under text keys. */
export const VE = {
  /** Nothing when the key is missing or the read fails. What an older version stored can have any shape. */
  async getStorage(key: string): Promise<unknown> {
    try {
      const text = await AsyncStorage.getItem(key);
      return text === null ? undefined : (JSON.parse(text) ?? undefined);
    } catch {
      return undefined;
    }
  },

  /** Rejects when the write fails. Storing nothing removes the key. */
  async setStorage(key: string, value: unknown) {
    if (value === undefined || value === null) await AsyncStorage.removeItem(key);
    else await AsyncStorage.setItem(key, JSON.stringify(value));
  },

  /** Starts the write; nobody learns its outcome. */
  setStorageSync(key: string, value: unknown) {
    VE.setStorage(key, value).catch(() => {});
  },
};
