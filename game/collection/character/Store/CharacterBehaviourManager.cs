namespace Tessaron.Character;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>
/// The heroes of a scene outside of battle: all that there are and those that the player has. Records of the latter are the ones that
/// every screen shows: whoever changes one saves it.
/// </summary>
public sealed partial class CharacterBehaviourManager : SingletonComponent<CharacterBehaviourManager>
{
    /// <summary>For counts of twins: not enough yet, and enough.</summary>
    public const string LimitColorWhite = "white", LimitColorYellow = "yellow";

    /// <summary>Shown for a hero whom the player doesn't have.</summary>
    public const int StartLv = 1;

    /// <summary>What opens at this level or below it is open from the start.</summary>
    const int FreeLevel = 1;

    /// <summary>The frames of faces: common ones, then from Super Rare to Legendary.</summary>
    [Field] Sprite rarelyFrame1, rarelyFrame2, rarelyFrame3, rarelyFrame4;

    readonly Dictionary<int, CharacterData> charaMasterDataDic = [];
    readonly Dictionary<int, UserCharacterData> userCharaDic = [];
    readonly Dictionary<int, CharacterWeaponData> charaWeaponDic = [];
    readonly Dictionary<int, WeaponSkillData> skillDataDic = [];
    readonly Dictionary<int, TechnicalAttackData> technicalDataDic = [];

    bool isInit;

    /// <summary>By rising id.</summary>
    public IReadOnlyList<CharacterData> CharaMasterDataList { get; private set; } = [];

    /// <summary>What each hero throws, by the hero's id.</summary>
    public IReadOnlyDictionary<int, CharacterWeaponData> CharaWeaponDic => charaWeaponDic;

    public IReadOnlyDictionary<int, WeaponSkillData> SkillDataDic => skillDataDic;
    public IReadOnlyDictionary<int, TechnicalAttackData> TechnicalDataDic => technicalDataDic;

    /// <summary>Whoever begins a scene calls it; only the first call does something.</summary>
    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        CharaMasterDataList = [.. DataStore.Character.LoadMaster().OrderBy(row => row.Id)];
        foreach (var row in CharaMasterDataList)
            charaMasterDataDic.Add(row.Id, row);
        foreach (var row in DataStore.CharacterWeapon.LoadMaster())
            charaWeaponDic.Add(row.Id, row);
        foreach (var row in DataStore.WeaponSkill.LoadMaster())
            skillDataDic.Add(row.Id, row);
        foreach (var row in DataStore.TechnicalAttack.LoadMaster())
            technicalDataDic.Add(row.Id, row);
        SetUserCharaData();
        SaveOpened(userCharaDic.Values);
    }

    /// <summary>Reads anew whom the player has. Records that screens show go on to be those of the store.</summary>
    public void SetUserCharaData()
    {
        var saved = DataStore.Character.GetCharacterList().ToDictionary(user => user.Id);
        foreach (int id in userCharaDic.Keys.Except(saved.Keys).ToList())
            userCharaDic.Remove(id);
        foreach (var (id, user) in saved)
            if (userCharaDic.TryGetValue(id, out var shown))
                shown.BecomeLike(user);
            else
                userCharaDic.Add(id, user);
    }

    /// <summary>Somebody unknown is the one with whom every player begins.</summary>
    public CharacterData GetCharaData(int id)
    {
        if (charaMasterDataDic.TryGetValue(id, out var master))
            return master;
        Log.Warning("該当キャラクターIDなし");
        return charaMasterDataDic[Define.CharacterStartId];
    }

    public string GetCharaName(int id) => GetCharaData(id).CharacterName;

    /// <summary>A new record, which nobody keeps, for a hero whom the player doesn't have.</summary>
    public UserCharacterData GetUserCharaData(int id) => userCharaDic.GetValueOrDefault(id) ?? new() { Id = id };

    public List<UserCharacterData> GetAllUserChara() => [.. userCharaDic.Values];

    public bool CheckCharaIsHave(int id) => userCharaDic.ContainsKey(id);

    public bool CheckCharaId(int id) => charaMasterDataDic.ContainsKey(id);

    public Sprite GetRarelyFrameImage(Rarity rarity) => rarity switch
    {
        Rarity.SuperRare => rarelyFrame2,
        Rarity.UltraRare => rarelyFrame3,
        Rarity.Legendary => rarelyFrame4,
        _ => rarelyFrame1,
    };

    public int GetOpenMagicSkillCount(UserCharacterData user) => user.OpenMagicSkills.Count(isOpen => isOpen);

    /// <summary>Saves those who had a trait that is free and still shut.</summary>
    void SaveOpened(IEnumerable<UserCharacterData> users)
    {
        var changed = users.Where(OpenFreeMagicSkills).ToList();
        if (changed.Count > 0)
            DataStore.Character.SaveCharacterLists(changed);
    }

    /// <summary>Whether there were any to open.</summary>
    bool OpenFreeMagicSkills(UserCharacterData user)
    {
        bool isChanged = false;
        var skills = GetCharaData(user.Id).MagicSkillList;
        for (int slot = 0; slot < skills.Count; slot++)
            if (!user.OpenMagicSkills[slot] && skills[slot].ReleaseLevel is 0 or FreeLevel)
                user.OpenMagicSkills[slot] = isChanged = true;
        return isChanged;
    }
}
