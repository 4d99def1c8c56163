namespace Tessaron.Character;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The medal of a knack, with what it takes from the gauge.</summary>
public sealed class TechnicalAttackIcon : Component
{
    [Field] Image skillImage;
    [Field] Label useGauge;
    [Field] CommonScrollButton button;
    [Field] SceneObject? loadingSkeleton;

    readonly LatePicture picture = new();

    public CommonScrollButton Button => button;

    /// <param name="buttonAction">What a tap does; without one it can't be tapped.</param>
    /// <param name="isResources">Whether the picture comes with the program.</param>
    public void SetData(TechnicalAttackData data, Action? buttonAction, bool isResources = false)
    {
        SetSpriteByPath(data.IconName, isResources);
        SetGaugeUseValue(data.UseGauge);
        button.Enabled = buttonAction != null;
        button.SetClick(buttonAction);
    }

    public void SetActive(bool isActive) => Object.IsActiveSelf = isActive;

    public void SetSpriteByPath(string iconName, bool isResources = false)
    {
        var resources = Director.I.Resource;
        picture.Show(iconName, skillImage, loadingSkeleton, resources.LoadIconTechnicalAttack, resources.GetIconTechnicalAttack, isResources);
    }

    public void SetGaugeUseValue(int value) => useGauge.Text = value.ToString(CultureInfo.InvariantCulture);
}
