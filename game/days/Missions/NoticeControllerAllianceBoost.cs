namespace Tessaron.MainMenu;

public sealed class NoticeControllerAllianceBoost : NoticeController
{
    public void Init() => throw new NotImplementedException();
    public bool CheckData() => throw new NotImplementedException();
}
