/*
 * Loads, hands out and lets go of music and sound effects, each kind with its own pair of path
 * patterns. BgmKey and SeKey choose the pattern by isTutorial and put the file name into it. The
 * switch is thus part of a sound's identity: a sound loaded with it is not found or released
 * without it.
 */
namespace Tessaron.Util;

using Tessaron.Engine;
using static Tessaron.Define.Define;

public sealed partial class ResourceManager
{
    /// <summary>
    /// The switch counts twice here: it shapes the key and also goes on to the loader with the
    /// request.
    /// </summary>
    public void RegisterListBgm(string fileName, Action? completed, bool isTutorial = false) => RegisterList(BgmKey(fileName, isTutorial), completed, isTutorial);
    public void LoadBgm(string fileName, Action? completed, bool isTutorial = false) => LoadData(BgmKey(fileName, isTutorial), completed, isTutorial);
    public SoundClip? GetBgm(string fileName, bool isTutorial = false) => GetAudioClip(BgmKey(fileName, isTutorial));
    public void ReleaseDataBgm(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(BgmKey(fileName, isTutorial));
    static string BgmKey(string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesBgmPath : ResourceLoad.BgmPath, fileName);

    public void RegisterListSe(string fileName, Action? completed, bool isTutorial = false) => RegisterList(SeKey(fileName, isTutorial), completed, isTutorial);
    public void LoadSe(string fileName, Action? completed, bool isTutorial = false) => LoadData(SeKey(fileName, isTutorial), completed, isTutorial);
    public SoundClip? GetSe(string fileName, bool isTutorial = false) => GetAudioClip(SeKey(fileName, isTutorial));
    public void ReleaseDataSe(string fileName, bool isTutorial = false) => resourceLoader.ReleaseData(SeKey(fileName, isTutorial));
    static string SeKey(string fileName, bool isTutorial) => string.Format(isTutorial ? ResourceLoad.ResourcesSePath : ResourceLoad.SePath, fileName);
}
