namespace Tessaron.AllianceBoost;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A hero, and how much of all there is to learn the hero has learned.</summary>
public class AllianceCharacterRow : CharacterIconWithFrame
{
    public static readonly Color GaugeColorFull = new ByteColor(242, 242, 73), GaugeColorNormal = new ByteColor(128, 255, 255);

    [Field] CommonScrollButton button;
    [Field] Label rateText;

    /// <summary>A vine that grows to its full length.</summary>
    [Field] Image bar;

    CharacterData charaData = null!;

    /// <param name="resetAction">Called when the hero's sheet, which a tap opens, has been closed.</param>
    public void Init(ScrollView scroll, Action? resetAction)
    {
        button.SetScroll(scroll);
        button.SetClick(() => CharacterBehaviourManager.I.OnOpenDetails(CharacterBehaviourManager.I.GetUserCharaData(charaData.Id), charaData, resetAction));
    }

    /// <param name="rate">From 0 to 1.</param>
    public virtual void SetData(CharacterData character, float rate)
    {
        charaData = character;
        button.SetText(character.CharacterName);
        SetFrame(character.Rarity);
        SetSpriteByPath(character.IconName);
        rateText.Text = UserCommonManager.GetFloatPercentage(rate, 1);
        bar.FillAmount = rate;
        bar.Color = rate >= 1 ? GaugeColorFull : GaugeColorNormal;
    }
}
