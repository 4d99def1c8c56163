namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>A letter that players find in their box, once each or once with each renewal.</summary>
[Table("Letter")]
public sealed class Letter
{
    public string Id = "";

    /// <summary>
    /// Comes on this day of the account, from 1 on; 0 is for letters that come by the calendar. With weekdays, only these are
    /// counted: 2 may be the account's second Sunday.
    /// </summary>
    public int Day;

    [Columns] public Schedule Schedule = new();

    /// <summary>So many days it waits; without them for ever or, by the calendar, as long as its days last.</summary>
    public int WaitingDays;

    public List<MessageItemData> Items = [];

    /// <summary>Handed over at the start instead of lying in the box.</summary>
    public bool IsPresent;

    /// <summary>Opened only by itself.</summary>
    public bool IsSpecial;

    public LocalText Title = new();
    public LocalText Body = new();
}
