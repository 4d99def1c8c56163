namespace Tessaron.Define;

/// <summary>The values kept in Cooperation.json.</summary>
public enum UserCooperationKind { Password, Achievement }

public static partial class Define
{
    static readonly ConstantTable<UserCooperationKind> cooperationSaveKeys = new(typeof(CooperationSaveKey));

    public static string KeyName(UserCooperationKind kind) => cooperationSaveKeys[kind];

    /// <summary>The keys of Cooperation.json. The players' files hold these very texts.</summary>
    public static class CooperationSaveKey
    {
        public const string Password = "001_Password";
        public const string Achievement = "002_Achievement";
    }
}
