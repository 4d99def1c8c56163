namespace Tessaron.Define;

/// <summary>The values kept in PunitiveForce.json.</summary>
public enum UserPunitiveForceKind { PunitiveForceList, MemberSortIndex }

/// <summary>When an expedition finds an item: on the way or at the end.</summary>
public enum PunitiveForceItemKind { None, Drop, Clear }

public static partial class Define
{
    static readonly ConstantTable<UserPunitiveForceKind> punitiveForceSaveKeys = new(typeof(PunitiveForceSaveKey));

    public static string KeyName(UserPunitiveForceKind kind) => punitiveForceSaveKeys[kind];

    /// <summary>The keys of PunitiveForce.json. The players' files hold these very texts.</summary>
    public static class PunitiveForceSaveKey
    {
        public const string PunitiveForceList = "001_PunitiveForceList";
        public const string MemberSortIndex = "002_MemberSortIndex";
    }
}
