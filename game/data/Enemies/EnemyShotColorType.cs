/*
 * Numbers the shot colours from 0 to 4, with Background apart at 999.
 */
namespace Tessaron.Define;

public enum EnemyShotColorType { Red, Blue, Yellow, Green, Purple, Background = 999 }
