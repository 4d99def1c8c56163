namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Shows on a hero's sheet where seeds are planted.</summary>
public sealed class SeedCharaDetailTutorialTemplateManager : Component
{
    /// <summary>Seconds for the cheer.</summary>
    public const float CompleteWaitTime = 2;

    [Field] TutorialGuide guide;

    CommonButton hpPlusButton, atkPlusButton, luckPlusButton;
    Action save;

    /// <param name="save">Notes that the player has had this lesson.</param>
    public void StartTutorial(CommonButton hpPlusButton, CommonButton atkPlusButton, CommonButton luckPlusButton, Action save)
    {
        (this.hpPlusButton, this.atkPlusButton, this.luckPlusButton, this.save) = (hpPlusButton, atkPlusButton, luckPlusButton, save);
        CommonBehaviourManager.I.AddAppQuitBackKey(Object);
        guide.Explain("CharacterSeed_Title_1", "CharacterSeed_Description_2", Step2);
    }

    /// <summary>Only what there is a seed for.</summary>
    public void Step2()
    {
        (CommonButton Button, ItemKind Seed)[] pots = [(hpPlusButton, ItemKind.HpSeed), (atkPlusButton, ItemKind.AttackSeed), (luckPlusButton, ItemKind.LuckSeed)];
        guide.PointAt("CharacterSeed_Simple_2", null, [.. pots
            .Where(pot => ItemPatternBehaviourManager.I.GetStockCount(ItemType.StatusUp, (int)pot.Seed) > 0)
            .Select(pot => pot.Button)]);
    }

    /// <summary>The pot of one value stands open.</summary>
    public void Step4() => guide.Explain("CharacterSeed_Title_1", "CharacterSeed_Description_3", CompleteTutorial);

    public void CompleteTutorial()
    {
        save();
        guide.Complete(CompleteWaitTime, "CharacterSeed_Simple_3");
    }
}
