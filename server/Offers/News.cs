namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>A page of news, shown at the first start of each day between its two dates.</summary>
[Table("News")]
public sealed class News
{
    [Columns] public NoticeData Notice = new();
}
