/*
 * Edits the hero of a dummy opponent's deck: id, level, limit count, seeds and open traits.
 * Initialize has to run first, as it loads the tables and connects the controls; SetData then
 * brings in a deck and moves the controls to its values. From there each slider writes its value
 * into deckCharacterData and has the numbers that depend on it worked out again. The back button
 * runs Commit, which reads the controls once more and puts the result into the deck.
 */
namespace Tessaron.CreatePvpDummyUser;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Tools;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>The hero of an opponent. The deck changes when the panel closes.</summary>
public sealed class CharacterEditManager : Component
{
    [Field] Button backButton;
    [Field] Image characterIcon;
    [Field] TextField characterIdInputField;
    [Field] Button characterSelectButton;
    [Field] Slider levelSlider, limitBreakSlider, attackSeedSlider, hitpointSeedSlider, luckSeedSlider;
    [Field] Label hitPointText, attackText, luckText, moveText, nameText;
    [Field] Label levelText, limitText, attackSeedText, hitPointSeedText, luckSeedText;

    /// <summary>The first one is copied for heroes with more traits.</summary>
    [Field] List<CharacterSkillButton> characterSkillButtonList;

    readonly LatePicture icon = new();
    PvpDeckData pvpDeckData = new();

    /// <summary>As it is being changed.</summary>
    DeckCharacterData deckCharacterData = new();

    /// <summary>The row of the hero who is shown.</summary>
    CharacterData character = new();

    IReadOnlyList<CharacterData> characterDataList = [];
    IReadOnlyList<CharacterOverLimitData> characterOverLimitDataList = [];
    IReadOnlyList<ItemData> itemDataList = [];

    /// <summary>
    /// Level and Rings are read from deckCharacterData at each use, so the numbers follow a slider
    /// as soon as its value is stored.
    /// </summary>
    int Level => deckCharacterData.Level;
    int Rings => deckCharacterData.OverLimitCount;

    /// <summary>
    /// The lists are empty before this call, and SetCharacter would find no hero in them.
    /// </summary>
    public void Initialize(Action? onClose)
    {
        (characterDataList, characterOverLimitDataList, itemDataList) =
            (DataStore.Character.LoadMaster(), DataStore.CharacterOverLimit.LoadMaster(), DataStore.Item.LoadMaster());
        // Reaches the buttons that are in the list by now; ShowSkills initializes the ones it adds
        // later.
        foreach (var button in characterSkillButtonList)
            button.Initialize();
        backButton.Clicked = () =>
        {
            // Comes before onClose, so that the caller finds the finished hero in the deck.
            Commit();
            Object.IsActiveSelf = false;
            onClose?.Invoke();
        };
        characterSelectButton.Clicked = () =>
        {
            if (ReadId() is { } id)
                SetCharacter(id);
        };
        // Level and limit count enter into all four numbers, so these two sliders run UpdateAll. A
        // seed enters into one number, and its slider redoes just that one.
        Bind(levelSlider, levelText, "Lv.", value => deckCharacterData.Level = value, UpdateAll);
        Bind(limitBreakSlider, limitText, "Limit.", value => deckCharacterData.OverLimitCount = value, UpdateAll);
        Bind(attackSeedSlider, attackSeedText, "攻撃タネ.", value => deckCharacterData.UpCountAttack = value, UpdateAttackText);
        Bind(hitpointSeedSlider, hitPointSeedText, "体力タネ.", value => deckCharacterData.UpCountHp = value, UpdateHitPointText);
        Bind(luckSeedSlider, luckSeedText, "運タネ.", value => deckCharacterData.UpCountLuck = value, UpdateLuckText);
    }

    public void SetData(PvpDeckData pvpDeckData)
    {
        this.pvpDeckData = pvpDeckData;
        deckCharacterData = pvpDeckData.DeckCharacterData;
        // While the sliders find their places, they still write what they have from the last hero.
        var stored = pvpDeckData.DeckCharacterData;
        characterIdInputField.Text = ToolText.Write(pvpDeckData.CharacterId);
        // Has to come before the traits are set below, because it makes the buttons this hero
        // needs, and before the limit slider, whose upper end it sets.
        SetCharacter(pvpDeckData.CharacterId);
        levelSlider.Value = pvpDeckData.CharacterLevel;
        limitBreakSlider.Value = stored.OverLimitCount;
        attackSeedSlider.Value = stored.UpCountAttack;
        hitpointSeedSlider.Value = stored.UpCountHp;
        luckSeedSlider.Value = stored.UpCountLuck;
        // A place beyond the end of the stored list counts as not open: with two stored values,
        // the third button gets false.
        foreach (var (place, button) in characterSkillButtonList.Index())
            button.IsOpen = stored.OpenMagicSkills.ElementAtOrDefault(place);
        UpdateAll();
    }

    public void SetCharacter(int id)
    {
        deckCharacterData.Id = id;
        // For an id without a row, the hero shown before stays on the panel, with name, picture
        // and traits.
        if (characterDataList.FirstOrDefault(row => row.Id == id) is not { } row)
        {
            ToolDialogs.Note("マスターデータに存在しません");
            return;
        }
        character = row;
        nameText.Text = row.CharacterName.Japanese;
        icon.Show(row.IconName, characterIcon, null, Director.I.Resource.LoadIconCharacter, Director.I.Resource.GetIconCharacter);
        // The slider ends at the highest count in the column of this rarity: rows with 1, 2 and 3
        // give 3. Rarities not named here use RareCount. DefaultIfEmpty makes it 0 for an empty
        // table, where Max alone would throw.
        limitBreakSlider.Most = characterOverLimitDataList.Select(limit => row.Rarity switch
        {
            Rarity.SuperRare => limit.SuperRareCount,
            Rarity.UltraRare => limit.UltraRareCount,
            Rarity.Legendary => limit.LegendaryCount,
            _ => limit.RareCount,
        }).DefaultIfEmpty().Max();
        // The numbers depend on the row as well as on the sliders, so they are redone even if no
        // slider has moved.
        UpdateAll();
        ShowSkills();
    }

    public void UpdateHitPointText() => Show(hitPointText, Define.GetCharacterHp(character, Level, Rings, deckCharacterData.UpCountHp, ValueOf(ItemKind.HpSeed)));

    public void UpdateAttackText() => Show(attackText, Define.GetCharacterAttack(character, Level, Rings, deckCharacterData.UpCountAttack, ValueOf(ItemKind.AttackSeed)));

    public void UpdateLuckText() => Show(luckText, Define.GetCharacterLuck(character, Level, Rings, deckCharacterData.UpCountLuck, ValueOf(ItemKind.LuckSeed)));

    public void UpdateMoveSpeedText() => Show(moveText, Define.GetCharacterMove(character, Level, Rings));

    /// <summary>
    /// The caption and the stored value are set before update runs, because update calculates from
    /// deckCharacterData.
    /// </summary>
    static void Bind(Slider slider, Label caption, string prefix, Action<int> store, Action update) => slider.Changed = value =>
    {
        caption.Text = string.Create(CultureInfo.InvariantCulture, $"{prefix}{value}");
        store((int)value);
        update();
    };

    /// <summary>
    /// Cuts the fraction off and doesn't round: 123.9 is shown as 123.
    /// </summary>
    static void Show(Label label, float value) => label.Text = ToolText.Write((int)value);

    void UpdateAll()
    {
        UpdateHitPointText();
        UpdateAttackText();
        UpdateLuckText();
        UpdateMoveSpeedText();
    }

    void ShowSkills()
    {
        var skills = character.MagicSkillList;
        // The list grows and is not cut back. With three buttons, a hero with five traits adds
        // two; a later one with two traits leaves three hidden. The list needs at least one button
        // from the start, as the first is the pattern.
        while (characterSkillButtonList.Count < skills.Count)
        {
            var button = characterSkillButtonList[0].Copy(characterSkillButtonList[0].Object.Parent);
            characterSkillButtonList.Add(button);
            button.Initialize();
        }
        foreach (var (place, button) in characterSkillButtonList.Index())
        {
            button.Object.IsActiveSelf = place < skills.Count;
            if (place < skills.Count)
                button.SetData(deckCharacterData, skills[place]);
        }
    }

    void Commit()
    {
        if (ReadId() is { } id)
            deckCharacterData.Id = id;
        deckCharacterData.Level = (int)levelSlider.Value;
        deckCharacterData.OverLimitCount = (int)limitBreakSlider.Value;
        deckCharacterData.UpCountAttack = (int)attackSeedSlider.Value;
        deckCharacterData.UpCountHp = (int)hitpointSeedSlider.Value;
        deckCharacterData.UpCountLuck = (int)luckSeedSlider.Value;
        // Takes as many buttons as the shown hero has traits, so that hidden ones left by another
        // hero don't count. IsEnable asks for the level too: a trait opened by hand with release
        // level 30 is stored as false at level 20. That is why the level is written further up.
        deckCharacterData.OpenMagicSkills = [.. characterSkillButtonList.Take(character.MagicSkillList.Count).Select(button => button.IsEnable)];
        pvpDeckData.DeckCharacterData = deckCharacterData;
    }

    /// <summary>
    /// Null when the text gives no number; both callers then leave the id as it is.
    /// </summary>
    int? ReadId() => ToolText.Read(characterIdInputField.Text);

    /// <summary>
    /// The numeric value of the enum member is the id of the item row. Without such a row the buff
    /// is 0.
    /// </summary>
    float ValueOf(ItemKind seed) => itemDataList.FirstOrDefault(row => row.Id == (int)seed)?.BuffValue ?? 0;
}
