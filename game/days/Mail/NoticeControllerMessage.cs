namespace Tessaron.MainMenu;

/// <summary>Says that there is mail.</summary>
public sealed class NoticeControllerMessage : NoticeController
{
    public void Init() => throw new NotImplementedException();
    public void Refresh(int count) => throw new NotImplementedException();
}
