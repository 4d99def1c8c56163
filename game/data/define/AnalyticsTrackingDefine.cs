/*
 * Names four player milestones: login, tutorial begun, tutorial completed, and rank up.
 */
namespace Tessaron.Define;

public enum AnalyticsTrackingDefine { Login, BeginTutorial, CompleteTutorial, RankUp }
