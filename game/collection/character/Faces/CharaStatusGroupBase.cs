/*
 * Works out a hero's level and values. The shorter overloads fill in level and grafts and pass
 * them to the one that calculates. For a hero whom the player lacks FindUser gives null, and so
 * the level becomes StartLv and grafts and seed counts become 0.
 */
namespace Tessaron.Character;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>Knows what a hero is worth: with the seeds if the player has the hero, else as the hero comes.</summary>
public abstract class CharaStatusGroupBase : Component
{
    public (int Lv, int Hp, int Atk, int Luck, int Move) GetStatus(CharacterData master) => GetStatus(master, FindUser(master)?.OverLimitCount ?? 0);

    public (int Lv, int Hp, int Atk, int Luck, int Move) GetStatus(CharacterData master, int limit)
    {
        int lv = FindUser(master)?.Level ?? CharacterBehaviourManager.StartLv;
        var (hp, atk, luck, move) = GetStatus(master, lv, limit);
        return (lv, hp, atk, luck, move);
    }

    public (int Hp, int Atk, int Luck, int Move) GetStatus(CharacterData master, int lv, int limit)
    {
        var heroes = CharacterBehaviourManager.I;
        var user = FindUser(master);
        // Level and grafts come from the caller but seed counts from the player's own hero, so a
        // look at another level keeps his seeds. Luck loses its fraction in the cast: 12.9 becomes
        // 12.
        return (
            Define.GetCharacterHp(master, lv, limit, user?.UpCountHp ?? 0, heroes.GetSeedValue(SeedStatus.Hp)),
            Define.GetCharacterAttack(master, lv, limit, user?.UpCountAttack ?? 0, heroes.GetSeedValue(SeedStatus.Attack)),
            (int)Define.GetCharacterLuck(master, lv, limit, user?.UpCountLuck ?? 0, heroes.GetSeedValue(SeedStatus.Luck)),
            heroes.GetMove(master, lv, limit));
    }

    /// <summary>At a level, with the grafts that the hero has.</summary>
    public (int Hp, int Atk, int Luck, int Move) GetStatusUseLv(CharacterData master, int lv) =>
        GetStatus(master, lv, FindUser(master)?.OverLimitCount ?? 0);

    /// <summary>
    /// Asks whether the player has the hero before fetching him, so that null can stand for a hero
    /// not owned.
    /// </summary>
    static UserCharacterData? FindUser(CharacterData master) =>
        CharacterBehaviourManager.I.CheckCharaIsHave(master.Id) ? CharacterBehaviourManager.I.GetUserCharaData(master.Id) : null;
}
