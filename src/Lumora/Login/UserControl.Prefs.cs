/*
 * Keeps settings apart for each player by putting the player's number into every key before it
 * reaches the device's store. Reads and writes both go through Key and only while a player is
 * open; otherwise reads give the fallback and writes do nothing.
 */
using DevicePrefs = Kiln.Prefs;

namespace Lumora;

public static partial class UserControl
{
    /// <summary>The settings of one player on a device that several may use. Without a player nothing is written.</summary>
    public static class Prefs
    {
        public static void SetString(string name, string text, bool forceSave = false) => Write(name, text, DevicePrefs.SetText, forceSave);

        public static void SetInt(string name, int value, bool forceSave = false) => Write(name, value, DevicePrefs.SetInt, forceSave);

        public static void SetFloat(string name, float value, bool forceSave = false) => Write(name, value, DevicePrefs.SetFloat, forceSave);

        public static string GetString(string name, string otherwise) => IsOpened ? DevicePrefs.GetText(Key(name), otherwise) : otherwise;

        public static int GetInt(string name, int otherwise) => IsOpened ? DevicePrefs.GetInt(Key(name), otherwise) : otherwise;

        /// <summary>
        /// Null without a player, so the caller picks its own default.
        /// </summary>
        public static T? GetChoice<T>(string name) where T : struct, Enum => IsOpened ? DevicePrefs.GetChoice<T>(Key(name)) : null;

        public static float GetFloat(string name, float otherwise) => IsOpened ? DevicePrefs.GetFloat(Key(name), otherwise) : otherwise;

        public static bool HasKey(string name) => IsOpened && DevicePrefs.Has(Key(name));

        public static void DeleteKey(string name)
        {
            if (IsOpened)
                DevicePrefs.Delete(Key(name));
        }

        /// <summary>
        /// The setters differ only in the store method they pass as set; the store's Save is called
        /// here only on forceSave.
        /// </summary>
        private static void Write<T>(string name, T value, Action<string, T> set, bool forceSave)
        {
            if (!IsOpened)
                return;
            set(Key(name), value);
            if (forceSave)
                DevicePrefs.Save();
        }

        /// <summary>
        /// A guest's key is plain, such as "0_name", while an account's goes through
        /// LocalServer.KeyOf. Check IsOpened first: with no player IsGuest is false, and the
        /// account branch would run.
        /// </summary>
        private static string Key(string name) => IsGuest ? $"{GuestObjectID}_{name}" : LocalServer.KeyOf($"{ObjectID}_{name}");
    }
}
