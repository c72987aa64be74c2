namespace Quillmark;

public static class PreferencesExtensions
{
    extension(Preferences)
    {
        public static bool Load(string key, bool otherwise) => Preferences.GetInt(key, otherwise ? 1 : 0) > 0;

        /// <summary>Kept by name, so that values may be added to the type.</summary>
        public static T Load<T>(string key, T otherwise) where T : struct, Enum =>
            Enum.TryParse(Preferences.GetString(key), out T value) && Enum.IsDefined(value) ? value : otherwise;

        public static void Save(string key, bool value) => Preferences.SetInt(key, value ? 1 : 0);

        public static void Save<T>(string key, T value) where T : struct, Enum =>
            Preferences.SetString(key, value.ToString());
    }
}
