/*
 * Gives weapons, characters, enemies, map chips, backgrounds and stage data a typed way to the
 * loader. For each kind one private function makes the key, and registering, loading, getting and
 * releasing go through it, so that they meet at the same entry. A caller registers or loads first,
 * gets the asset once it has arrived, and releases it with the same arguments. Nothing is stored
 * here: the assets lie in resourceLoader, which the icons share.
 */
namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;
using static Tessaron.Define.Define;

public sealed partial class ResourceManager
{
    /// <summary>
    /// The flag works twice: it picks the path for the key and goes on to RegisterList as the third
    /// argument. What was registered with true has to be fetched and released with true as well.
    /// </summary>
    public void RegisterListWeapon(string fileName, Action? completed, bool isTutorial = false) => RegisterList(WeaponKey(fileName, isTutorial), completed, isTutorial);
    public void LoadWeapon(string fileName, Action? completed, bool isTutorial = false) => LoadData(WeaponKey(fileName, isTutorial), completed, isTutorial);
    public Sprite? GetWeapon(string fileName, Vector2 pivot, bool isTutorial = false) => GetSprite(WeaponKey(fileName, isTutorial), pivot);
    /// <summary>
    /// Removes only a finished entry: a request that waits or is on its way goes on and fills the
    /// key again later. A failed load leaves an entry, too, and until that is released the loader
    /// answers new requests for the key at once, without data.
    /// </summary>
    public void ReleaseDataWeapon(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(WeaponKey(fileName, isTutorial));
    /// <summary>
    /// A null name isn't refused: Format puts nothing in its place, and the shortened path becomes
    /// the key.
    /// </summary>
    static string WeaponKey(string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesWeaponPath : ResourceLoad.WeaponPath, fileName);

    public void RegisterListCharacter(string fileName, Action? completed, bool isTutorial = false) => RegisterList(CharacterKey(fileName, isTutorial), completed, isTutorial);

    /// <inheritdoc cref="LoadCharacter(string, Action?, float)"/>
    public void RegisterListCharacter(string fileName, Action? completed, float size) => RegisterList(CharacterKey(fileName, false, size), completed);

    /// <summary>
    /// Called with two arguments, it is this overload that runs, as the other one demands a size.
    /// The type of the third argument decides: a bool chooses the tutorial path, a number the size.
    /// </summary>
    public void LoadCharacter(string fileName, Action? completed, bool isTutorial = false) => LoadData(CharacterKey(fileName, isTutorial), completed, isTutorial);

    /// <param name="size">How large it is shown at most; 1 is its size in battle, and a larger one is drawn more finely.</param>
    public void LoadCharacter(string fileName, Action? completed, float size) => LoadData(CharacterKey(fileName, false, size), completed);

    public FigureData? GetCharacter(string fileName, bool isTutorial = false) => GetSkeleton(CharacterKey(fileName, isTutorial));
    /// <summary>
    /// Needs the size that was given for loading, since the size goes into the key. The overloads
    /// with a size use the normal path, not the tutorial's.
    /// </summary>
    public FigureData? GetCharacter(string fileName, float size) => GetSkeleton(CharacterKey(fileName, false, size));
    public void ReleaseDataCharacter(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(CharacterKey(fileName, isTutorial));
    /// <summary>
    /// The default of 1 lets calls with and without a size meet: LoadCharacter(name, done) and
    /// GetCharacter(name, 1f) both end at the normal path with size 1.
    /// </summary>
    static string CharacterKey(string fileName, bool isTutorial, float size = 1) =>
        Assets.KeyAtSize(string.Format(isTutorial ? ResourceLoad.ResourcesCharacterPath : ResourceLoad.CharacterPath, fileName), size);

    public void RegisterListEnemy(string fileName, Action? completed, bool isTutorial = false) => RegisterList(EnemyKey(fileName, isTutorial), completed, isTutorial);
    public void LoadEnemy(string fileName, Action? completed, bool isTutorial = false) => LoadData(EnemyKey(fileName, isTutorial), completed, isTutorial);
    public FigureData? GetEnemy(string fileName, bool isTutorial = false) => GetSkeleton(EnemyKey(fileName, isTutorial));
    public void ReleaseDataEnemy(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(EnemyKey(fileName, isTutorial));
    /// <summary>
    /// Enemies are figures like the characters, but their key doesn't go through KeyAtSize: the
    /// formatted path itself is the key.
    /// </summary>
    static string EnemyKey(string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesEnemyPath : ResourceLoad.EnemyPath, fileName);

    public void RegisterListStageMapChip(int mapNumber, string fileName, Action? completed, bool isTutorial = false) => RegisterList(StageMapChipKey(mapNumber, fileName, isTutorial), completed, isTutorial);
    public void LoadStageMapChip(int mapNumber, string fileName, Action? completed, bool isTutorial = false) => LoadData(StageMapChipKey(mapNumber, fileName, isTutorial), completed, isTutorial);
    public Tile? GetStageMapChip(int mapNumber, string fileName, bool isTutorial = false) => GetTile(StageMapChipKey(mapNumber, fileName, isTutorial));
    public void ReleaseDataStageMapChip(int mapNumber, string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(StageMapChipKey(mapNumber, fileName, isTutorial));
    /// <summary>
    /// The map number fills {0} and the file name {1}, so both path constants must keep to this
    /// order. Getting or releasing a chip takes the same pair that loaded it.
    /// </summary>
    static string StageMapChipKey(int mapNumber, string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesStageMapChipPath : ResourceLoad.StageMapChipPath, mapNumber, fileName);

    public void RegisterListStageBackGround(string fileName, Action? completed, bool isTutorial = false) => RegisterList(StageBackGroundKey(fileName, isTutorial), completed, isTutorial);
    public void LoadStageBackGround(string fileName, Action? completed, bool isTutorial = false) => LoadData(StageBackGroundKey(fileName, isTutorial), completed, isTutorial);
    /// <summary>
    /// Returns a texture and not a sprite, so there is no pivot to give.
    /// </summary>
    public Texture? GetStageBackGround(string fileName, bool isTutorial = false) => GetTexture(StageBackGroundKey(fileName, isTutorial));
    public void ReleaseDataStageBackGround(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(StageBackGroundKey(fileName, isTutorial));
    static string StageBackGroundKey(string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesStageBackGroundPath : ResourceLoad.StageBackGroundPath, fileName);

    public void RegisterListStageData(string fileName, Action? completed, bool isTutorial = false) => RegisterList(StageDataKey(fileName, isTutorial), completed, isTutorial);
    public void LoadStageData(string fileName, Action? completed, bool isTutorial = false) => LoadData(StageDataKey(fileName, isTutorial), completed, isTutorial);
    /// <summary>
    /// Comes as plain text that the caller has to parse; it can be null, so check that first.
    /// </summary>
    public string? GetStageData(string fileName, bool isTutorial = false) => GetTextAsset(StageDataKey(fileName, isTutorial));
    public void ReleaseDataStageData(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(StageDataKey(fileName, isTutorial));
    static string StageDataKey(string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesStageMapDataPath : ResourceLoad.StageMapDataPath, fileName);
}
