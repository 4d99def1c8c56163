namespace Tessaron.Weapon.WeaponUp;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>
/// What the screens share in which weapons are fed, grafted and sold: the stock, the weapons chosen from it, and the buttons.
/// Each screen has its own manager beside this one, which says what a choice means.
/// </summary>
public class WeaponUpManager : SingletonComponent<WeaponUpManager>
{
    /// <summary>The next form of a weapon that has none.</summary>
    public const int NoneEvolution = 0;

    static readonly SeDefine[] SeList = [SeDefine.BigButtonOK];

    [Field] WeaponSimpleDetailDialog simpleDetailDialog;
    [Field] WeaponStockUp weaponStock;
    [Field] CommonButton okButton, autoButton, resetButton;
    [Field] BackButton backButton;
    [Field] WeaponTypeHandle typeHandle;

    readonly List<UserWeaponData> materialsList = [];

    /// <summary>The buttons that were last seen showing them.</summary>
    readonly Dictionary<UserWeaponData, WeaponButtonStockUp> editedBtnDic = [];

    IReadOnlyList<SeDefine> screenSounds = [];

    public WeaponStockUp Stock => weaponStock;
    public CommonButton OkBtn => okButton;
    public CommonButton AutoBtn => autoButton;
    public CommonButton ResetBtn => resetButton;

    /// <summary>The chosen weapons in the order in which they were chosen.</summary>
    public IReadOnlyList<UserWeaponData> MaterialsList => materialsList;

    public IReadOnlyDictionary<UserWeaponData, WeaponButtonStockUp> EditedBtnDic => editedBtnDic;

    /// <summary>The places in the player's list of all weapons that are in any deck.</summary>
    public IReadOnlySet<int> EditInDeckList { get; private set; } = new HashSet<int>();

    public SelectedWeapon<WeaponButtonSet, WeaponButtonStockUp> SelectWeapon { get; } = new();

    /// <summary>Called once by the screen's own manager, when that has said what its buttons do.</summary>
    /// <param name="seList">What else will be heard on the screen.</param>
    public virtual void Init(IReadOnlyList<SeDefine> seList)
    {
        CommonBehaviourManager.I.Init();
        ItemPatternBehaviourManager.I.Init();
        var store = WeaponBehaviourManager.I;
        store.Init();
        SetEditInDeckList();
        weaponStock.Init();
        typeHandle.Init(weaponStock.WeaponList!, SetTypeFilter, WeaponType.None);
        backButton.SetClick(OnBack);
        Director.I.BackKey.AddKeyCallback(Object, OnBack, true);
        Director.I.BackKey.SetEnabled(true);
        simpleDetailDialog.Init(SelectWeapon.ClearSelected, SelectWeapon.IsStock);
        SelectWeapon.SetInfoCallback(button => simpleDetailDialog.SetWeaponData(button.UserWeapon!), simpleDetailDialog.CloseDialog);
        // One that has just evolved can still be looked at as it was. Its lock would save it so.
        store.SetDetailsDialogLockAllowCallBack(weapon => store.UserWeaponDataList.Contains(weapon) && !materialsList.Contains(weapon));
        screenSounds = seList;
        Director.I.Sound.RegisterSe([.. seList, .. SeList]);
        Director.I.Sound.LoadSound(() => Director.I.Fade.FadeIn(null, FadeManager.FadeTime));
    }

    public void OnBack()
    {
        weaponStock.ClearNewWeapon();
        Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.WeaponTop, true), FadeManager.FadeTime, true);
    }

    public void SetEditInDeckList() => EditInDeckList = DataStore.Weapon.GetAllDeck().SelectMany(deck => deck.IndexList).ToHashSet();

    /// <summary>For a weapon that no button shows now.</summary>
    public void AddMaterialList(UserWeaponData weapon) => materialsList.Add(weapon);

    /// <summary>Chooses the button's weapon; of one that is chosen already, this is the button now.</summary>
    public void AddMaterials(WeaponButtonStockUp button)
    {
        var weapon = button.UserWeapon!;
        if (!materialsList.Contains(weapon))
            materialsList.Add(weapon);
        editedBtnDic[weapon] = button;
    }

    /// <summary>The others close up.</summary>
    public void RemoveMaterials(UserWeaponData weapon)
    {
        materialsList.Remove(weapon);
        editedBtnDic.Remove(weapon);
        foreach (var (other, button) in editedBtnDic)
            if (button.UserWeapon == other)
                button.SetEditIndex(FindMaterialIndex(button) + 1);
    }

    public int FindMaterialIndex(WeaponButtonStockUp button) => materialsList.IndexOf(button.UserWeapon!);

    public void ClearMaterials()
    {
        materialsList.Clear();
        editedBtnDic.Clear();
    }

    /// <summary>The wheel has turned.</summary>
    public void SetTypeFilter(WeaponType type)
    {
        weaponStock.SetTypeFilter(type);
        SelectWeapon.ClearSelected();
    }

    /// <summary>Uses the chosen weapons up: they leave the player and all decks, and that is saved with what they bring, at one stroke.</summary>
    /// <param name="gain">Saves it.</param>
    public void DeleteWeapon(Action gain)
    {
        try
        {
            ItemPatternBehaviourManager.I.Commit(() =>
            {
                gain();
                WeaponBehaviourManager.I.DeleteWeapons(materialsList.ConvertAll(weapon => weapon.Index));
            });
        }
        finally
        {
            // If it couldn't be saved, all weapons were read afresh.
            ClearMaterials();
            SetEditInDeckList();
            weaponStock.FilterListUp();
        }
    }

    /// <summary>Says in one sentence which of the chosen weapons one could miss; empty if nobody will.</summary>
    public string GetCautionTips()
    {
        var rows = materialsList.ConvertAll(weapon => WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId));
        (bool IsMeant, int Term)[] reasons =
        [
            (rows.Exists(row => row.Rarity == Rarity.SuperRare), 24),
            (rows.Exists(row => row.Rarity == Rarity.UltraRare), 25),
            (rows.Exists(row => row.Rarity > Rarity.UltraRare), 26),
            (materialsList.Exists(weapon => weapon.LimitBreak > 0), 35),
            (rows.Exists(row => row.EvolutionCount > 0), 38),
            (materialsList.Exists(weapon => EditInDeckList.Contains(weapon.Index)), 10),
        ];
        int last = Array.FindLastIndex(reasons, reason => reason.IsMeant);
        if (last < 0)
            return "";
        string separator = Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 43);
        return string.Format(Text(9), [.. reasons.Select((reason, i) => reason.IsMeant ? Text(reason.Term) + (i < last ? separator : "") : "")]);
    }

    /// <summary>What the screens say about chosen weapons.</summary>
    internal static string Text(int term) => Localization.GetText(LocalizeSheet.MainMenu, "WeaponUpList", term);

    /// <summary>Says in passing why something isn't done.</summary>
    internal static void Refuse(string reason) => Director.I.Dialog.OpenTipsDialog(reason, Color.White);

    /// <summary>Asks whether the chosen weapons shall really go, if somebody could miss one of them.</summary>
    /// <param name="caution">Why; empty to go on at once.</param>
    /// <param name="question">The term that says what for.</param>
    /// <param name="yes">Called when the question has gone.</param>
    internal static void AskOnceMore(string caution, int question, Action yes)
    {
        if (caution == "")
        {
            yes();
            return;
        }
        Director.I.Dialog.OpenDialog(
            Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 44), $"{caution}\n\n{Text(question)}{Text(11)}",
            Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
            Localization.GetText(LocalizeSheet.Common, "CommonList", 7), null).WarnOfLoss().OnYes(yes);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Director.I.IsAlive())
            Director.I.Sound.ClearSe([.. screenSounds, .. SeList]);
    }

    /// <summary>Offers one more choice on the wheel, beside the types.</summary>
    /// <param name="number">That of its tag.</param>
    /// <param name="term">Its name.</param>
    protected void AddTypeTag(int number, Func<UserWeaponData, bool> isMeant, int term)
    {
        var names = new Dictionary<int, (Func<UserWeaponData, bool>, string)>
        {
            [number] = (isMeant, Localization.GetText(LocalizeSheet.MainMenu, "WeaponFilterList", term)),
        };
        ((WeaponTypeHandleOtherAddition)typeHandle).Init(weaponStock.WeaponList!, SetTypeFilter, names, WeaponType.None);
        // New weapons come and go while one is here: by a lesson, an evolution, a sale.
        weaponStock.Refilled += () => typeHandle.SetNewAnimation(WeaponBehaviourManager.I.UserWeaponDataList);

        void SetTypeFilter(WeaponType type, int chosen)
        {
            weaponStock.filterAddConditions = type == WeaponType.None && chosen == number ? weapons => weapons.Where(isMeant) : null;
            this.SetTypeFilter(type);
        }
    }
}
