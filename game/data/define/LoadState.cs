/*
 * Four stages of loading, numbered from 0, so an unset field reads None.
 */
namespace Tessaron.Define;

public enum LoadState { None, Wait, Load, Complete }
