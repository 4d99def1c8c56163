/*
 * Shows one filter condition as a check box with picture and name. WeaponFilterDialog copies it,
 * calls SetData once for each copy and later reads ButtonData to learn what a tick stands for.
 */
namespace Tessaron.Weapon;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A condition of the filter that can be ticked. It isn't seen before it stands for something that exists.</summary>
public sealed class WeaponFilterCheckButton : Component
{
    public static readonly string AttributeListPath = "AttributeTypeList";
    public static readonly Vector2 SkillIconSize = new(75);

    [Field] Image icon;
    [Field] Label text;
    [Field] SelectCheckBox checkBox;

    readonly LatePicture picture = new();

    /// <summary>
    /// Set by SetData before anything else, so it is there even if the button stays unseen.
    /// </summary>
    public FilterButtonData ButtonData { get; private set; }
    public SelectCheckBox CheckBox => checkBox;

    public void SetData(FilterButtonData buttonData)
    {
        ButtonData = buttonData;
        if (buttonData.filterContent == FilterButtonSettings.FilterContent.Attribute)
        {
            icon.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite(buttonData.attribute);
            icon.SetNativeSize();
            text.Text = Localization.GetText(LocalizeSheet.Define, AttributeListPath, (int)buttonData.attribute);
        }
        else if (WeaponBehaviourManager.I.SkillDataDic.GetValueOrDefault((int)buttonData.skill) is { } skill)
        {
            // Reached only if the store has a row for the skill. Without one, SetData returns
            // early and the button isn't switched on.
            text.Text = skill.SkillName;
            SetSpriteByPath(skill.IconName);
            // Skill icons are brought to 75 by 75, whereas attribute sprites keep their native
            // size.
            icon.Rect.Size = SkillIconSize;
        }
        else
            return;
        Object.IsActiveSelf = true;
    }

    public void SetSpriteByPath(string name)
    {
        var resources = Director.I.Resource;
        // A skill without an icon name loads nothing and leaves the picture as it is.
        if (name != "")
            picture.Show(name, icon, null, resources.LoadMagicSkill, resources.GetMagicSkill);
    }
}
