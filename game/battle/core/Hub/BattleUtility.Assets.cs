/*
 * Loads the pictures, figures and backgrounds of a battle through the resource manager. Choose
 * decides for each request whether it is loaded now or registered for the next common load, and
 * wraps its callback so that it runs only while this object is alive. Icons and weapons go through
 * Load, which keeps their sprites by file name and answers repeated requests from there. Figures
 * and backgrounds aren't kept here: they are fetched from the manager, under the same isResources
 * flag they were loaded with.
 */
namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.Util;

public sealed partial class BattleUtility
{
    static readonly Vector2 center = new(0.5f, 0.5f);

    /// <summary>
    /// Icons, weapons and items share this one dictionary under the bare file name, so a name has
    /// to stand for the same picture in all of them.
    /// </summary>
    readonly Dictionary<string, Sprite> assetBundleSpriteList = [];

    static ResourceManager Resource => Director.I.Resource;

    // Each of these loads at once when the battle runs, and with all the others before. One that is there calls back at once.

    /// <param name="isAsyn">Waits for the next time that all is loaded together.</param>
    public void LoadIconWeapon(string fileName, Action? completed, bool isAsyn = false) =>
        Load(fileName, completed, isAsyn, Resource.LoadIconWeapon, Resource.RegisterListIconWeapon, Resource.GetIconWeapon);

    public void LoadWeapon(string fileName, Action? completed, bool isAsyn = false) =>
        Load(fileName, completed, isAsyn, Resource.LoadWeapon, Resource.RegisterListWeapon, Resource.GetWeapon);

    public void LoadCharacterIcon(string fileName, Action? completed, bool isAsyn = false) =>
        Load(fileName, completed, isAsyn, Resource.LoadIconCharacter, Resource.RegisterListIconCharacter, Resource.GetIconCharacter);

    public void LoadMagicSkillIcon(string fileName, Action? completed, bool isAsyn = false) =>
        Load(fileName, completed, isAsyn, Resource.LoadMagicSkill, Resource.RegisterListMagicSkill, Resource.GetMagicSkill);

    public void LoadSpecialSkillIcon(string fileName, Action? completed, bool isAsyn = false) =>
        Load(fileName, completed, isAsyn, Resource.LoadSpecialSkill, Resource.RegisterListSpecialSkill, Resource.GetSpecialSkill);

    public void LoadIconTechnicalAttack(string fileName, Action? completed, bool isAsyn = false) =>
        Load(fileName, completed, isAsyn, Resource.LoadIconTechnicalAttack, Resource.RegisterListIconTechnicalAttack, Resource.GetIconTechnicalAttack);

    /// <summary>Items are never among what comes with the program.</summary>
    public void LoadItemIcon(string fileName, Action? completed, bool isAsyn = false) => Load(
        fileName, completed, isAsyn,
        static (name, done, _) => Resource.LoadItem(name, done), static (name, done, _) => Resource.RegisterListItem(name, done),
        static (name, pivot, _) => Resource.GetItem(name, pivot));

    /// <summary>Null when it isn't loaded.</summary>
    public Sprite? GetAssetBundleSprite(string key) => assetBundleSpriteList.TryGetValue(key, out var sprite) ? sprite : null;

    /// <summary>
    /// A null sprite leaves the dictionary as it is, so the next Load of that name asks the manager
    /// again. A sprite under a known name replaces the one before.
    /// </summary>
    public void AddAssetBundleSpriteList(string fileName, Sprite? sprite)
    {
        if (sprite is { } loaded)
            assetBundleSpriteList[fileName] = loaded;
    }

    /// <summary>
    /// The figure is fetched only once loading has completed, and the callback has to cope with
    /// null.
    /// </summary>
    public void LoadCharacter(string fileName, Action<FigureData?>? completed, bool isAsyn = false) =>
        Choose(isAsyn, Resource.LoadCharacter, Resource.RegisterListCharacter)(fileName, () => completed?.Invoke(Resource.GetCharacter(fileName, isResources)), isResources);

    public void LoadEnemy(string fileName, Action<FigureData?>? completed, bool isAsyn = false) =>
        Choose(isAsyn, Resource.LoadEnemy, Resource.RegisterListEnemy)(fileName, () => completed?.Invoke(Resource.GetEnemy(fileName, isResources)), isResources);

    /// <summary>
    /// Without isAsyn it still waits for the common load as long as IsResourceLoadComplete is
    /// false.
    /// </summary>
    public void LoadStageBackGround(string fileName, Action? completed) =>
        Choose(false, Resource.LoadStageBackGround, Resource.RegisterListStageBackGround)(fileName, completed, isResources);

    public Texture? GetStageBackGround(string fileName) => Resource.GetStageBackGround(fileName, isResources);

    public void ReleaseDataStageBackGround(string fileName) => Resource.ReleaseDataStageBackGround(fileName, isResources);

    void Load(
        string fileName, Action? completed, bool isAsyn,
        Action<string, Action?, bool> now, Action<string, Action?, bool> later, Func<string, Vector2, bool, Sprite?> get)
    {
        // A kept sprite calls back before this method returns, even with isAsyn, so callers can't
        // count on the callback coming later.
        if (assetBundleSpriteList.ContainsKey(fileName))
        {
            completed?.Invoke();
            return;
        }
        Choose(isAsyn, now, later)(fileName, Complete, isResources);

        void Complete()
        {
            // Stored before the callback runs, so that the callback can already get it by
            // GetAssetBundleSprite. When the manager gives null, the callback runs all the same.
            AddAssetBundleSpriteList(fileName, get(fileName, center, isResources));
            completed?.Invoke();
        }
    }

    /// <summary>What comes when the battle is over calls nobody back.</summary>
    Action<string, Action?, bool> Choose(bool isAsyn, Action<string, Action?, bool> now, Action<string, Action?, bool> later)
    {
        // Loads now only if the common load is done and the caller doesn't want to wait; the other
        // three cases register.
        var load = IsResourceLoadComplete && !isAsyn ? now : later;
        return (name, completed, isResources) => load(name, () =>
        {
            // Checked when loading ends, not when it was asked for, since the battle may end in
            // between. For pictures this also skips storing the sprite.
            if (this.IsAlive())
                completed?.Invoke();
        }, isResources);
    }
}
