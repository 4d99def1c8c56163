namespace Tessaron.Character;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

public sealed partial class CharacterBehaviourManager
{
    /// <summary>Gives the player a hero, or twins of one who is there.</summary>
    /// <param name="over">The twins for whom there is no use any more; the caller says what becomes of them.</param>
    public UserCharacterData CreateCharaById(int id, out (int Count, Rarity Rarity) over, int count = 1)
    {
        over = default;
        if (!userCharaDic.TryGetValue(id, out var user))
        {
            user = Create(id);
            user.HaveCount = Math.Max(0, count - 1);
        }
        else
        {
            int allowed = Math.Min(count, CountRoom(user));
            if (allowed < count)
                over = (count - allowed, GetCharaData(id).Rarity);
            if (IsFull(user))
                return user;
            user.HaveCount += allowed;
        }
        DataStore.Character.SaveCharacter(user);
        return user;
    }

    /// <summary>Gives the player one hero for each entry.</summary>
    /// <param name="over">By id, the twins for whom there is no use any more.</param>
    /// <returns>One record for each entry: somebody who comes twice stands there twice.</returns>
    public List<UserCharacterData> CreateCharaByIdMulti(List<int> idList, out Dictionary<int, (int Count, Rarity Rarity)> over)
    {
        over = [];
        var allowances = new Dictionary<int, int>();
        foreach (var (id, count) in idList.CountBy(id => id))
            if (userCharaDic.TryGetValue(id, out var user) && CountRoom(user) is var room && room < count)
            {
                over[id] = (count - room, GetCharaData(id).Rarity);
                allowances[id] = room;
            }
        var result = new List<UserCharacterData>(idList.Count);
        foreach (int id in idList)
        {
            if (!userCharaDic.TryGetValue(id, out var user))
                user = Create(id);
            else if (!allowances.TryGetValue(id, out int left))
                user.HaveCount++;
            else if (left > 0)
            {
                user.HaveCount++;
                allowances[id] = left - 1;
            }
            result.Add(user);
        }
        DataStore.Character.SaveCharacterLists(result);
        return result;
    }

    UserCharacterData Create(int id)
    {
        var user = new UserCharacterData { Id = id, IsNew = true, GetDate = Director.I.UserCommon.GetNowTime() };
        OpenFreeMagicSkills(user);
        userCharaDic.Add(id, user);
        return user;
    }

    bool IsFull(UserCharacterData user) => user.OverLimitCount >= CharacterLevelLimitDataManager.I.GetMaxLimit(GetCharaData(user.Id).Rarity);

    /// <summary>So many further twins can still be grafted.</summary>
    int CountRoom(UserCharacterData user)
    {
        var limits = CharacterLevelLimitDataManager.I;
        var rarity = GetCharaData(user.Id).Rarity;
        return IsFull(user) ? 0 : Math.Max(0, limits.GetLimitMaxNeedCharaCount(rarity, user.OverLimitCount) - user.HaveCount);
    }
}
