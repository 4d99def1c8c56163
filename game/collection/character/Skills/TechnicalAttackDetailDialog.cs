namespace Tessaron.Character;

using Tessaron.Data;
using Tessaron.Util;

/// <summary>Explains a knack beside the medal that was tapped.</summary>
public sealed class TechnicalAttackDetailDialog : CommonDialog
{
    /// <summary>The place is that of the medal in the world.</summary>
    public void SetDataAndOpenDialog(TechnicalAttackData data, float x, float y, float z, bool isResources = false) => throw new NotImplementedException();
}
