/*
 * Keeps the player's id and settings in the user file, each value under the key name of its
 * UserDataKind. The getters and setters go through GetData and SaveData, which fix the file, so a
 * getter and its setter must use the same kind. Each getter brings its own default.
 */
namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The player.</summary>
    public static partial class User
    {
        public static string GetId() => GetData(UserDataKind.Id, "");

        public static LocalizeType GetLocalize()
        {
            // The language is saved as a number. 1 gives Japanese, while 0, a negative number or
            // one without a name, such as 9, gives English.
            var language = (LocalizeType)GetData(UserDataKind.Localize, (int)LocalizeType.English);
            return language > LocalizeType.None && Enum.IsDefined(language) ? language : LocalizeType.English;
        }

        public static float GetBgmVolume() => GetData(UserDataKind.BgmVolume, 1f);
        public static void SetBgmVolume(float volume) => SaveData(volume, UserDataKind.BgmVolume);
        public static float GetSeVolume() => GetData(UserDataKind.SeVolume, 1f);
        public static void SetSeVolume(float volume) => SaveData(volume, UserDataKind.SeVolume);
        public static bool GetSound3D() => GetData(UserDataKind.Sound3D, true);
        public static void SetSound3D(bool isOn) => SaveData(isOn, UserDataKind.Sound3D);
        public static bool GetAdvertisementSkip() => GetData(UserDataKind.AdvertisementSkip, false);

        static T GetData<T>(UserDataKind kind, T defaultValue) where T : notnull => LoadData(Define.SaveFileName.UserFile, Define.KeyName(kind), defaultValue);

        static void SaveData<T>(T value, UserDataKind kind) where T : notnull => DataStore.SaveData(Define.SaveFileName.UserFile, Define.KeyName(kind), value);
    }
}
