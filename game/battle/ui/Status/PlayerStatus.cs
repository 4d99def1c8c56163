/*
 * Feeds the gold number and the level manager with functions that read the hero's totals anew, and
 * lets each increase shake the panel through PlayerStatusBound. Initialize adds its handlers to
 * events, so it belongs to one battle and is called once. SetUseItemIcon may be called again, as
 * it uses the pictures it has made before.
 */
namespace Tessaron.Battle.UI;

using System.Globalization;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The panel at the edge of the screen: gold, the level of the battle and what the player has brought along.</summary>
public class PlayerStatus : Component
{
    public PlayerLevelManager playerLevelManager;

    [Field] CanvasRect rectTransform;
    [Field] PlayerStatusBound playerStatusBound;
    [Field] GoldNumber moneyNumber;

    /// <summary>The first one is the pattern for all others.</summary>
    [Field] List<Image> useItemImageList = [];

    public PlayerLevelManager PlayerLevelManager => playerLevelManager;

    public void Initialize(PlayerObject playerObject, LevelUpSkillManager levelUpSkillManager, Reference<bool> isPlayBattle)
    {
        playerStatusBound.Initialize(rectTransform);
        // Gold is connected only for a BattlePlayerObject; with another hero the number isn't even
        // initialized.
        if (playerObject is BattlePlayerObject collector)
        {
            moneyNumber.GettingGold.SetReference(() => (int)collector.GettingGold);
            moneyNumber.IncreaseCallback += playerStatusBound.OnBounding;
            moneyNumber.Initialize();
        }
        playerLevelManager.IsPlayBattle.CopyReference(isPlayBattle);
        playerLevelManager.GettingExp.SetReference(() => playerObject.GettingExperiencePoint);
        playerLevelManager.LevelUpCallBack += levelUpSkillManager.SelectStart;
        playerLevelManager.IncreaseCallback += playerStatusBound.OnBounding;
        // Comes last, so that the level manager finds its references and handlers already set.
        playerLevelManager.Initialize(playerObject);
    }

    /// <summary>One picture for each item.</summary>
    public void SetUseItemIcon(IReadOnlyList<int> useItemIdList)
    {
        // The list must hold at least one picture to copy. With one picture and three ids two
        // copies are made; with one id later, the other two are switched off.
        while (useItemImageList.Count < useItemIdList.Count)
            useItemImageList.Add(useItemImageList[0].Object.Copy(useItemImageList[0].Object.Parent).Get<Image>()!);
        for (int i = 0; i < useItemImageList.Count; i++)
            if (i < useItemIdList.Count)
                Show(useItemImageList[i], useItemIdList[i]);
            else
                useItemImageList[i].Object.IsActiveSelf = false;
    }

    static void Show(Image image, int itemId)
    {
        if (BattleUtility.I.GetItemData((ItemKind)itemId) is not { } item)
            return;
        BattleUtility.I.LoadItemIcon(item.IconName, () =>
        {
            image.Sprite = BattleUtility.I.GetAssetBundleSprite(item.IconName);
            // Stays hidden when there is no sprite to show.
            image.Object.IsActiveSelf = image.Sprite != null;
            image.Object.Name = item.Id.ToString(CultureInfo.InvariantCulture);
        });
    }
}
