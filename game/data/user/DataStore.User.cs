namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The player.</summary>
    public static partial class User
    {
        public static LocalizeType GetLocalize()
        {
            var language = (LocalizeType)LoadData(Define.SaveFileName.UserFile, Define.KeyName(UserDataKind.Localize), (int)LocalizeType.English);
            return language > LocalizeType.None && Enum.IsDefined(language) ? language : LocalizeType.English;
        }
    }
}
