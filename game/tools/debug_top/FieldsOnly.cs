/*
 * Declares components for debug panels that hold only fields and constants, with no methods. They
 * refer to controls, to the game's own managers and to the data a panel works on. Fields without
 * an initialiser start as null, 0 or false, so whatever uses them has to assign them first, lists
 * and dictionaries included.
 */
namespace Tessaron.DebugUtil.Sample
{
    using Tessaron.Engine;
    using Tessaron.Util;

    /// <summary>A panel that was planned: like all here it only knows its parts, and nothing shows it.</summary>
    public sealed class DebugSampleManager : Component
    {
        public CommonButton closeButton;
    }
}

namespace Tessaron.DebugUtil.MainMenu.DebugWeaponDetails
{
    using Tessaron.Data;
    using Tessaron.Engine;
    using Tessaron.Util;

    /// <summary>
    /// Init of the dialog takes a UserWeaponData, the type of userWeapon, and looks up the
    /// WeaponData by itself.
    /// </summary>
    public sealed class DebugWeaponDetailsManager : Component
    {
        public DebugWeaponDetailDialog debugWeaponDetailsDialog;
        public SceneObject debugGroup;
        public CommonButton openButton;
        public Slider lvSlider, limitSlider;
        public UserWeaponData userWeapon;
        public WeaponData weaponData;
    }
}

namespace Tessaron.DebugUtil.MainMenu.DebugPotential
{
    using Tessaron.Engine;
    using Tessaron.MainMenu;

    public sealed class DebugPotentialManager : Component
    {
        public PotentialManager potentialManager;
    }
}

namespace Tessaron.DebugUtil.MainMenu.DebugMaster
{
    using Tessaron.Data;
    using Tessaron.Engine;
    using Tessaron.MainMenu;
    using Tessaron.Util;

    public sealed class DebugMasterManager : Component
    {
        public CommonButton closeBtn, toDebugTopBtn, weaponGetBtn, weaponDeleteBtn, weaponLvMaxBtn, weaponLv1Btn, weaponLimitMaxBtn, weaponLimit0Btn, weaponHigherRareBtn;
        public CommonButton ptLvMaxBtn, ptResetBtn, allianceResetBtn, goldMaxBtn, gold0Btn, gemMaxBtn, gem0Btn, stamina0Btn;
        /// <summary>
        /// Leads to DebugStageManager, which holds its own difficulty in nowDifficulty, apart from
        /// selecctedStageDifficulty here.
        /// </summary>
        public DebugStageManager stageManager;
        public CommonButton stageMaxButton, stageDeleteButton, eventStageMaxButton, eventStageDeleteButton, stageDetailsButton;
        public CommonSelectionButton[] debugScenceBtn;
        public CommonButton tutorialButton, saveDataDeleteBtn, tutorialCompleteBtn, tutorialResetBtn, videoResetBtn;
        public int selecctedStageDifficulty;
    }

    public sealed class DebugMasterCharacterManager : Component
    {
        public CommonButton charaGetBtn, charaDeleteBtn, charaLvMaxBtn, charaLv1Btn, charaStatusMaxBtn, charaStatus0Btn, charaLimitMaxBtn, charaLimit0Btn;
        public CommonButton charaMagicSkillMaxBtn, charaMagicSkill0Btn, charaTechnicalAttackMaxBtn, charaTechnicalAttack0Btn;
    }

    public sealed class DebugStageManager : Component
    {
        public Canvas canvasStage;
        public CommonButton closeBtn;
        public List<CommonSelectionButton> difficultyButtonList;
        public Slider stageSlider;
        public Label stageText;
        public Slider progressSlider;
        public SceneObject progressSliderObj;
        public Label progressText;
        public int nowDifficulty;
        /// <summary>
        /// Both dictionaries have the same kind of key, and tuples compare by value, so (3, 2)
        /// finds the master row and the player's stage of world 3 at difficulty 2.
        /// </summary>
        public Dictionary<(int WorldId, int Difficulty), StageNameData> stageNameDic;
        public Dictionary<(int WorldId, int Difficulty), UserStageData> userStageDataDic;
    }

    public sealed class DebugDaysGroup : Component
    {
        /// <summary>
        /// Constants are compiled into the code that uses them, so an assembly that reads them must
        /// be built again after a change. Nothing in the class holds nowDay within them.
        /// </summary>
        public const int MinDay = 1, MaxDay = 99;

        public CommonButton changeBtn, leftBtn, rightBtn;
        public TextField inputField;
        public int nowDay;
        public UserLoginBonusData loginBonusData;
    }

    public sealed class DebugItemGroup : Component
    {
        public const int Min = 1, Max = 9999;

        public CommonButton deleteBtn, changeBtn, leftBtn, rightBtn;
        public TextField inputField;
        /// <summary>
        /// Starts at 0, which lies below Min, until something assigns it.
        /// </summary>
        public int addCount;
    }

    public sealed class DebugRankGroup : Component
    {
        public CommonButton changeBtn, leftBtn, rightBtn;
        public TextField inputField;
        public int nowRank;
        public List<UserRankData> rankList;
        /// <summary>
        /// Unlike the limits for days and items these are fields, so they can be set at run time;
        /// until then both are 0.
        /// </summary>
        public int minRank, maxRank;
    }

    public sealed class DebugWeaponIndividualGetGroup : Component
    {
        public CommonButton getBtn;
        public TextField countInputField, idInputField, weaponNameInputField;
        public ScrollView scroll;
        /// <summary>
        /// SetWeaponData of this button reports whether it is chosen together with its WeaponData,
        /// the type that resultList and selectList hold.
        /// </summary>
        public DebugWeaponButton iconTemplate;
        public Label console;
        public List<WeaponData> resultList, selectList;
        /// <summary>
        /// Starts at 1, unlike addCount in DebugItemGroup.
        /// </summary>
        public int inputCount = 1;
    }
}

namespace Tessaron.DebugUtil.MainMenu.DebugItemStock
{
    using Tessaron.Engine;
    using Tessaron.Item.ItemUse;
    using Tessaron.Item.ItemUse.ItemStock;
    using Tessaron.Util;

    public sealed class DebugItemStockManager : Component
    {
        public const int MaxCount = 99;

        public CommonButton closeButton;
        public Slider countSlider;
        public SceneObject countSliderObj;
        public ItemStockManager itemManager;
        public ItemButton selectedItemButton;
    }
}

namespace Tessaron.DebugUtil.MainMenu.DebugCharacter
{
    using Tessaron.Engine;

    public sealed class DebugCharacterManager : Component
    {
        public Slider lvSlider, limitSlider, hpSlider, attackSlider, luckSlider;
    }
}
