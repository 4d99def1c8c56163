/*
 * Numbers the leagues upwards, Gold3 below Gold1; PvpClassName reads and writes the member names
 * as text.
 */
namespace Tessaron.Define;

public enum PvpClass
{
    None = 0,
    Beginner = 1,
    Bronze = 2,
    Silver = 3,
    Gold3 = 4,
    Gold2 = 5,
    Gold1 = 6,
    Platinum3 = 7,
    Platinum2 = 8,
    Platinum1 = 9,
    Diamond = 10,
    Rainbow = 11,
    God = 12,
}
