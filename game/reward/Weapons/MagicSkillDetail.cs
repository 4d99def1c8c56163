namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>One of a weapon's traits, as a medal with its level.</summary>
public sealed class MagicSkillDetail : Component
{
    [Field] CommonScrollButton commonButton;
    [Field] Image icon;
    [Field] Label levelText;

    /// <summary>All that waits for the picture.</summary>
    [Field] SceneObject look;

    /// <summary>Whether there is a choice.</summary>
    [Derived]
    public bool ButtonEnabled { get => commonButton.Enabled; set => commonButton.Enabled = value; }

    /// <param name="arrived">Called when the picture is there.</param>
    public void SetSkill(WeaponSkillData skill, int level, bool isResources, Action arrived, Action clicked)
    {
        levelText.Text = level.ToString(CultureInfo.InvariantCulture);
        look.IsActiveSelf = false;
        commonButton.SetClick(null);
        var resources = Director.I.Resource;
        resources.RegisterListMagicSkill(skill.IconName, () =>
        {
            if (!this.IsAlive())
                return;
            icon.Sprite = resources.GetMagicSkill(skill.IconName, new(0.5f), isResources);
            look.IsActiveSelf = true;
            commonButton.SetClick(clicked);
            arrived();
        }, isResources);
    }
}
