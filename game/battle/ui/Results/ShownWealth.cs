namespace Tessaron.Battle.UI;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>Leads the counters above the result: they grow with what is shown, though all of it was saved before.</summary>
sealed class ShownWealth
{
    const string Format = Thousands.Format, PowerFormat = "{0}";

    readonly HeaderManager head;
    HashSet<int> characters = [], weapons = [];
    long gold, gems;

    /// <summary>The first climb comes before its hero is saved.</summary>
    static List<UserCharacterData> Heroes => DataStore.Character.GetCharacterList() is { Count: > 0 } saved ? saved : [new()];

    /// <summary>To be made before anything is given.</summary>
    public ShownWealth(HeaderManager head)
    {
        this.head = head;
        head.Init(isResetCurrentGoldGem: true);
        head.DestroyAction();
        ShowSaved();
    }

    /// <param name="time">Seconds in which gold and gems count up.</param>
    public void Add(ItemType type, int id, long count, float time = CommonTextAnim.AnimTrsTime)
    {
        switch (type)
        {
            case ItemType.Money:
                gold = Math.Min(gold + count, Define.MaxGold);
                head.GoldText.ChangeValue(gold, time: time, format: Format);
                break;
            case ItemType.Gem:
                gems = Math.Min(gems + count, Define.MaxGem);
                head.GemText.ChangeValue(gems, time: time, format: Format);
                break;
            case ItemType.Weapon when weapons.Add(id):
            case ItemType.Character when characters.Add(id):
                ShowPower(time);
                break;
        }
    }

    /// <summary>Gems lead to the shop from now on. The counters follow the purse for as long as it is open.</summary>
    public void OpenWayToShop(Action closed)
    {
        head.ChangeClickStatusExclusionStamina(HeaderManager.ButtonClickStatus.Gem);
        head.GemBtn.SetClick(() =>
        {
            // The shop has counters of its own, which know nothing of the new ranks yet.
            Director.I.UserCommon.ResetCurrentGoldGem();
            head.OpenGemShop(null);
        });
        head.SetShopEnterCallback(() =>
        {
            ShowSaved();
            head.InitTextEvent();
        });
        head.SetShopCloseCallback(() =>
        {
            head.DestroyAction();
            ShowSaved();
            closed();
        });
    }

    /// <summary>Shows all that the player has.</summary>
    public void ShowSaved()
    {
        (gold, gems) = (DataStore.User.GetTotalGold(), DataStore.User.GetTotalGem());
        characters = [.. Heroes.Select(character => character.Id)];
        weapons = [.. DataStore.Weapon.GetWeaponBookIds()];
        head.GoldText.ChangeValue(gold, time: 0, format: Format);
        head.GemText.ChangeValue(gems, time: 0, format: Format);
        ShowPower(0);
    }

    void ShowPower(float time) => head.CombatPointText.ChangeValue(
        UserCommonManager.GetCombatPoint(
            Heroes.FindAll(character => characters.Contains(character.Id)),
            DataStore.Weapon.GetWeaponBookDatas().FindAll(entry => weapons.Contains(entry.Id))),
        time: time, format: PowerFormat);
}
