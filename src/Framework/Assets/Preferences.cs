namespace Quillmark;

public static class PreferencesExtensions
{
    extension(Preferences)
    {
        public static bool KeyExists(string key) => Preferences.HasKey(key);

        public static bool Load(string key, bool defaultValue) => Preferences.GetInt(key, defaultValue ? 1 : 0) > 0;

        public static int Load(string key, int defaultValue) => Preferences.GetInt(key, defaultValue);

        public static float Load(string key, float defaultValue) => Preferences.GetFloat(key, defaultValue);

        public static string Load(string key, string defaultValue) => Preferences.GetString(key, defaultValue);

        /// <summary>Kept by name, so that values may be added to the type.</summary>
        public static T Load<T>(string key, T defaultValue) where T : struct, Enum =>
            Enum.GetNames<T>().Contains(Preferences.GetString(key)) ? Enum.Parse<T>(Preferences.GetString(key)) : defaultValue;

        public static void Save(string key, bool value) => Preferences.SetInt(key, value ? 1 : 0);

        public static void Save(string key, int value) => Preferences.SetInt(key, value);

        public static void Save(string key, float value) => Preferences.SetFloat(key, value);

        public static void Save(string key, string value) => Preferences.SetString(key, value);

        public static void Save<T>(string key, T value) where T : struct, Enum =>
            Preferences.SetString(key, value.ToString());
    }
}
