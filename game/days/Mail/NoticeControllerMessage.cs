namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Network;

/// <summary>Says that there is mail.</summary>
public sealed class NoticeControllerMessage : NoticeController
{
    /// <summary>Asks the server. An answer that doesn't come changes nothing.</summary>
    public void Init() => UserRestClient.GetMessageCount(
        count =>
        {
            if (this.IsAlive())
                Refresh(DataStore.Message.GetLocalMessageCount() + count.Count);
        }, code => Log.Warning($"The letters couldn't be counted: {code}"), isBackGround: true);

    public void Refresh(int count) => SetActive(isActive: count != 0);
}
