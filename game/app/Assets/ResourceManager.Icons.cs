/*
 * Gives the small pictures of the menus and skills, from weapon icons to banners, the same typed
 * way to the loader as the battle's assets. Each kind has a function that makes its key, and its
 * four public methods use that one, so a change to a key reaches all of them together. The getters
 * return sprites; the pivot is given only there and isn't part of the key, so one loaded picture
 * serves callers with different pivots. Load first, then get, and release at the end.
 */
namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;
using static Tessaron.Define.Define;

public sealed partial class ResourceManager
{
    public void RegisterListIconWeapon(string fileName, Action? completed, bool isTutorial = false) => RegisterList(IconWeaponKey(fileName, isTutorial), completed, isTutorial);
    public void LoadIconWeapon(string fileName, Action? completed, bool isTutorial = false) => LoadData(IconWeaponKey(fileName, isTutorial), completed, isTutorial);
    public Sprite? GetIconWeapon(string fileName, Vector2 pivot, bool isTutorial = false) => GetSprite(IconWeaponKey(fileName, isTutorial), pivot);
    public void ReleaseDataIconWeapon(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(IconWeaponKey(fileName, isTutorial));
    /// <summary>
    /// Uses path constants of its own, apart from those in WeaponKey. A weapon and its icon are
    /// loaded and released separately, even when they share a file name.
    /// </summary>
    static string IconWeaponKey(string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesIconWeaponPath : ResourceLoad.IconWeaponPath, fileName);

    public void RegisterListIconCharacter(string fileName, Action? completed, bool isTutorial = false) => RegisterList(IconCharacterKey(fileName, isTutorial), completed, isTutorial);
    public void LoadIconCharacter(string fileName, Action? completed, bool isTutorial = false) => LoadData(IconCharacterKey(fileName, isTutorial), completed, isTutorial);
    public Sprite? GetIconCharacter(string fileName, Vector2 pivot, bool isTutorial = false) => GetSprite(IconCharacterKey(fileName, isTutorial), pivot);
    public void ReleaseDataIconCharacter(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(IconCharacterKey(fileName, isTutorial));
    /// <summary>
    /// Takes no size, unlike CharacterKey: name and flag alone decide which entry is meant, however
    /// large the icon is shown.
    /// </summary>
    static string IconCharacterKey(string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesIconCharacterPath : ResourceLoad.IconCharacterPath, fileName);

    public void RegisterListSpecialSkill(string fileName, Action? completed, bool isTutorial = false) => RegisterList(SpecialSkillKey(fileName, isTutorial), completed, isTutorial);
    public void LoadSpecialSkill(string fileName, Action? completed, bool isTutorial = false) => LoadData(SpecialSkillKey(fileName, isTutorial), completed, isTutorial);
    public Sprite? GetSpecialSkill(string fileName, Vector2 pivot, bool isTutorial = false) => GetSprite(SpecialSkillKey(fileName, isTutorial), pivot);
    public void ReleaseDataSpecialSkill(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(SpecialSkillKey(fileName, isTutorial));
    /// <summary>
    /// Special and magic skills are kept apart by their path constants, not by the file name, so
    /// release a picture through the kind that loaded it.
    /// </summary>
    static string SpecialSkillKey(string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesSpecialSkillPath : ResourceLoad.SpecialSkillPath, fileName);

    public void RegisterListMagicSkill(string fileName, Action? completed, bool isTutorial = false) => RegisterList(MagicSkillKey(fileName, isTutorial), completed, isTutorial);
    public void LoadMagicSkill(string fileName, Action? completed, bool isTutorial = false) => LoadData(MagicSkillKey(fileName, isTutorial), completed, isTutorial);
    public Sprite? GetMagicSkill(string fileName, Vector2 pivot, bool isTutorial = false) => GetSprite(MagicSkillKey(fileName, isTutorial), pivot);
    /// <summary>
    /// Only takes the entry out of the loader; a sprite handed out before isn't touched by this
    /// call. The next request for the key loads the picture anew.
    /// </summary>
    public void ReleaseDataMagicSkill(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(MagicSkillKey(fileName, isTutorial));
    static string MagicSkillKey(string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesMagicSkillPath : ResourceLoad.MagicSkillPath, fileName);

    public void RegisterListIconTechnicalAttack(string fileName, Action? completed, bool isTutorial = false) => RegisterList(IconTechnicalAttackKey(fileName, isTutorial), completed, isTutorial);
    public void LoadIconTechnicalAttack(string fileName, Action? completed, bool isTutorial = false) => LoadData(IconTechnicalAttackKey(fileName, isTutorial), completed, isTutorial);
    /// <summary>
    /// The flag has a default, which is easily forgotten here: after LoadIconTechnicalAttack(name,
    /// done, true), a call without it looks under IconTechnicalAttackPath, while the entry was made
    /// with ResourcesIconTechnicalAttackPath.
    /// </summary>
    public Sprite? GetIconTechnicalAttack(string fileName, Vector2 pivot, bool isTutorial = false) => GetSprite(IconTechnicalAttackKey(fileName, isTutorial), pivot);
    public void ReleaseDataIconTechnicalAttack(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(IconTechnicalAttackKey(fileName, isTutorial));
    static string IconTechnicalAttackKey(string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesIconTechnicalAttackPath : ResourceLoad.IconTechnicalAttackPath, fileName);

    /// <summary>
    /// Items have one path and no tutorial variant, so the third argument is left to RegisterList's
    /// default.
    /// </summary>
    public void RegisterListItem(string fileName, Action? completed) => RegisterList(ItemKey(fileName), completed);
    public void LoadItem(string fileName, Action? completed) => LoadData(ItemKey(fileName), completed);
    public Sprite? GetItem(string fileName, Vector2 pivot) => GetSprite(ItemKey(fileName), pivot);
    /// <summary>
    /// The loader doesn't count users: one release takes the entry from everybody who asked for
    /// this item, so call it when the last of them is done.
    /// </summary>
    public void ReleaseDataItem(string fileName) => resourceLoader.ReleaseData(ItemKey(fileName));
    static string ItemKey(string fileName) => string.Format(ResourceLoad.ItemPath, fileName);

    public void RegisterListCooperationTapBanner(string fileName, Action? completed) => RegisterList(CooperationTapBannerKey(fileName), completed);
    public void LoadCooperationTapBanner(string fileName, Action? completed) => LoadData(CooperationTapBannerKey(fileName), completed);
    /// <summary>
    /// The pivot is fixed at (0, 0), and callers can't choose another, so whoever places the banner
    /// has to reckon from that point.
    /// </summary>
    public Sprite? GetCooperationTapBanner(string fileName) => GetSprite(CooperationTapBannerKey(fileName), Vector2.Zero);
    public void ReleaseDataCooperationTapBanner(string fileName) => resourceLoader.ReleaseData(CooperationTapBannerKey(fileName));
    /// <summary>
    /// A tutorial variant would need the flag here and in the four methods above, as with the
    /// skills; left out in one of them, it would look for another key.
    /// </summary>
    static string CooperationTapBannerKey(string fileName) => string.Format(ResourceLoad.CooperationTapBannerPath, fileName);
}
