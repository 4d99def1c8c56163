namespace Tessaron.MainMenu.BattleConfirmation;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Item.DropItem;
using Tessaron.Util;
using Tessaron.Util.Header;
using Tessaron.Weapon;

/// <summary>The last look before a climb: who waits there, and whether hero and basket are up to it.</summary>
public sealed partial class BattleConfirmationManager : Component
{
    const string Play = "Play", Back = "Back";

    [Field] Animator animator;
    [Field] SceneObject window;
    [Field] HeaderManager header;
    [Field] CommonButton backButton, dropItemButton, battleButton, deckEditButton, charaEditButton, charaDetailButton;
    [Field] DropItemDialog dropItemDialog;
    [Field] Label stageNameText, progressText, staminaText, deckCompatibilityText;
    [Field] Difficulty difficulty;
    [Field] EventChangeGroup eventChangeGroup;
    [Field] EnemyTypeGroup enemyTypeGroup;
    [Field] ClearTimeGroup clearTimeGroup;
    [Field] ItemUseGroup itemUseGroup;
    [Field] EnemySkeletonGraphicView boss;

    [Field] WeaponDeckIconScroll weaponDeckIconScroll;
    [Field] WeaponDeckChange weaponDeckChange;
    [Field] CharaSkeletonGraphicView hero;
    [Field] CharaNameRareGroup heroName;

    /// <summary>The face of the verdict, from the best to the worst.</summary>
    [Field] Image verdictImage;
    [Field] List<Sprite> verdictSprites;

    /// <summary>Seen when there is any weapon that the boss fears.</summary>
    [Field] SceneObject banes;

    /// <summary>The seals of what these are made against.</summary>
    [Field] Image baneType, baneSubType;

    /// <summary>One for each of them, up to four.</summary>
    [Field] List<SceneObject> baneMarks;

    /// <summary>Shown when the hero is away, with all of these in grey.</summary>
    [Field] SceneObject canNotSortieObj;
    [Field] List<Widget> grayList = [];

    List<EnemyData> enemyList = [];
    List<StageSettingsData>? stageSettingsDatas;
    ConfirmedStage stage;
    UserStageData userStageData;

    /// <summary>The panel closes without a battle.</summary>
    public event Action? OnCloseEvent;

    public int StageId => stage.Id;
    public int DifficultyLevel => stage.DifficultyLevel;

    static MainMenuManager Menu => MainMenuManager.I;

    /// <summary>He is on an expedition.</summary>
    static bool IsHeroAway => Menu.PunitiveForceManger.CanNotSortieCharacterList.Contains(DataStore.Character.GetSelectedCharacterId());

    /// <summary>Called once by the main menu.</summary>
    public void Init()
    {
        header.Init(false);
        header.IsUserInfoActive = false;
        enemyList = DataStore.Enemy.LoadMaster();
        itemUseGroup.Init();
        backButton.SetClick(OnClose);
        dropItemButton.SetClick(OnClickDropItemButton);
        battleButton.SetClick(OnClickBattleButton);
        deckEditButton.SetClick(() => LeaveFor(SceneName.DeckEdit, TempKey.ToDeckEdit, SceneName.MainMenu));
        charaEditButton.SetClick(() => LeaveFor(SceneName.CharacterSelect, TempKey.ToCharaSelect, (SceneName.MainMenu, 0)));
        charaDetailButton.SetClick(OpenHeroDetails);
    }

    public void OpenAndSetData(StageNameData world, UserStageData record) => Open(Describe(world), record, isAtEnd: false);

    public void OpenAndSetData(EventStageNameData quest, UserStageData record) => Open(new(quest), record, isAtEnd: false);

    /// <summary>Stands open at once, for a player who comes back to it.</summary>
    public void Playback(StageNameData world, UserStageData record) => Open(Describe(world), record, isAtEnd: true);

    /// <inheritdoc cref="Playback(StageNameData, UserStageData)"/>
    public void Playback(EventStageNameData quest, UserStageData record) => Open(new(quest), record, isAtEnd: true);

    /// <summary>The page below has its records now. A panel that stood open before goes on with the same one: of two, each would pay its medals.</summary>
    public void ShareRecord(UserStageData record)
    {
        if (!window.IsActiveSelf || (record.StageKind, record.Id, record.Difficulty) != (stage.Kind, StageId, DifficultyLevel))
            return;
        userStageData = record;
        ShowTimes();
    }

    public void OnClose()
    {
        Director.I.BackKey.RemoveKeyCallback(window);
        OnCloseEvent?.Invoke();
        animator.Play(Back);
    }

    /// <summary>Called when the panel has gone.</summary>
    public void AnimationBackEnd() => window.IsActiveSelf = false;

    /// <summary>Shows hero and basket, and what they are good for here.</summary>
    public void SetDeck()
    {
        var weapons = WeaponBehaviourManager.I;
        int index = DataStore.Weapon.GetDeckIndex();
        if (DataStore.Weapon.GetDeck(index) is not { } deck)
            return;
        weaponDeckIconScroll.Init(deck);
        weaponDeckChange.Init(deck.PageName, index, DeckChange, null);
        var heroes = CharacterBehaviourManager.I;
        var master = heroes.GetCharaData(DataStore.Character.GetSelectedCharacterId());
        hero.SetSkeleton(master.ModelName, master.AdjustScale, master.AdjustMix);
        heroName.SetNameRarity(master, heroes.CharaWeaponDic[master.Id]);
        bool isAway = IsHeroAway;
        canNotSortieObj.IsActiveSelf = isAway;
        grayList.ForEach(widget => widget.Material = isAway ? WidgetMaterial.Gray : null);
        battleButton.SetSE(isAway ? SeDefine.ButtonOK : SeDefine.ClickSortieButton);
        ShowVerdict(DeckVerdict.Judge(
            [.. deck.IndexList.Select(weapons.GetUserWeapon).Select(weapon => (weapon, weapons.GetWeapon(weapon.WeaponId)))], stage.Attribute, stage.Type, stage.SubType));
    }

    /// <param name="changeAction">Shows the name of the new basket.</param>
    public void DeckChange(int pageIndex, Action? changeAction)
    {
        DataStore.Weapon.SaveDeckIndex(pageIndex);
        changeAction?.Invoke();
        SetDeck();
    }

    public void OnClickDropItemButton()
    {
        List<IList<ItemPatternData>> lists = [.. Enum.GetValues<DropRare>().Where(rare => rare != DropRare.None).Select(rare => DropItemList((int)rare))];
        if (stage.World is { } world)
            dropItemDialog.SetDataAndOpen(lists, world);
        else
            dropItemDialog.SetDataAndOpen(lists, stage.Event!);
    }

    /// <summary>What the treasures of a rarity may hold.</summary>
    public List<ItemPatternData> DropItemList(int dropRare) =>
        StageDrops.Find(stageSettingsDatas ??= StageDrops.Load(stage.Kind, stage.Id, stage.DifficultyLevel), (DropRare)dropRare);

    protected override void OnDestroyed() => OnCloseEvent = null;

    ConfirmedStage Describe(StageNameData world) => new(world, enemyList.Find(enemy => enemy.Id == world.BossId));

    void Open(ConfirmedStage stage, UserStageData record, bool isAtEnd)
    {
        (this.stage, userStageData) = (stage, record);
        window.IsActiveSelf = true;
        animator.Play(Play, isAtEnd ? 1 : 0);
        if (!isAtEnd)
            StartRoutine(InputPause.OutlastDoubleStroke());
        // A quest's Play lies where Go comes up: whoever goes on clicking there doesn't begin it.
        if (stage.Event != null && !isAtEnd)
            StartRoutine(InputPause.OutlastStrokes());
        // Before it is filled: what newcomers are told then lies over it, and takes the key first.
        Director.I.BackKey.AddKeyCallback(window, OnClose, true);
        SetData();
    }

    void SetData()
    {
        stageNameText.Text = stage.Name;
        difficulty.SetData(stage.DifficultyName, stage.ColorOne, stage.ColorTwo, stage.ColorThree);
        progressText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "BattleConfirmationList", 0), userStageData.Progress, stage.StageCount);
        eventChangeGroup.SetData(
            stage.Event is { IsImpossibleContinue: true }, stage.Event is { IsAddTimeByDamage: true }, stage.Event is { IsChangeNpcRecoveryToSkill: true });
        enemyTypeGroup.SetView((int)stage.Type, (int)stage.SubType, (int)stage.Attribute);
        staminaText.Text = stage.Stamina.ToString();
        stageSettingsDatas = null;
        ShowBoss();
        ShowTimes();
        itemUseGroup.UpdateData(StageDrops.FindUselessJam(stage.Kind, StageId, DifficultyLevel));
        SetDeck();
        LoadMusic();
        MainMenuTutorialManager.I.CheckAndSetBattleConfirmationTutorial(() => StartRoutine(InputPause.OutlastDoubleStroke()));
    }

    void ShowTimes()
    {
        var times = Menu.HomeManager.TimeAttackDialog;
        clearTimeGroup.SetData(times, userStageData, stage.Times, () =>
        {
            if (stage.World is { } world)
                times.SetStageData(world, userStageData.BestClearTime);
            else
                times.SetStageData(stage.Event!, userStageData.BestClearTime);
        });
    }

    /// <summary>The first floor waits for it, and it takes a while to make.</summary>
    void LoadMusic()
    {
        var sound = Director.I.Sound;
        var floors = stage.Kind == StageKind.EventStage ? DataStore.Stage.LoadEventMaster(StageId) : DataStore.Stage.LoadNormalMaster(StageId);
        sound.RegisterBgm(floors.Select(floor => floor.BgmType).Append(BgmDefine.BattleResult));
        sound.LoadSound();
    }

    void ShowBoss()
    {
        boss.Object.IsActiveSelf = stage.Boss != null;
        if (stage is { Boss: { } enemy, World: { } world })
            boss.SetSkeleton(enemy.ModelName, world.ImageRate, 0, 0, 1, 0, 0);
    }

    void ShowVerdict(DeckVerdict verdict)
    {
        deckCompatibilityText.Text = Localization.GetText(LocalizeSheet.MainMenu, "DeckCompatibilityList", verdict.Grade);
        verdictImage.Sprite = verdictSprites[verdict.Grade];
        banes.IsActiveSelf = verdict.Marks > 0;
        for (int i = 0; i < baneMarks.Count; i++)
            baneMarks[i].IsActiveSelf = i < verdict.Marks;
        ShowSeal(baneType, stage.Type, verdict.IsForType);
        ShowSeal(baneSubType, stage.SubType, verdict.IsForSubType);

        static void ShowSeal(Image seal, Type type, bool isShown)
        {
            seal.Object.IsActiveSelf = isShown;
            seal.Sprite = EnemyTypeSpriteLoader.I.GetEnemyTypeImage((int)type);
        }
    }

    void OpenHeroDetails()
    {
        var heroes = CharacterBehaviourManager.I;
        int id = DataStore.Character.GetSelectedCharacterId();
        heroes.OnOpenDetails(heroes.GetUserCharaData(id), heroes.GetCharaData(id), SetDeck);
    }

    /// <summary>The menu opens the panel again when the player comes back.</summary>
    void LeaveFor(SceneName scene, TempKey key, object value) => SceneLink.Open(scene, () =>
    {
        Director.I.TempData.Add(key, value);
        Director.I.TempData.Add(TempKey.BattleConfirmationToDeckEdit, (stage.Kind, StageId, DifficultyLevel));
    });
}
