using Hufu.Battle;

namespace Hufu.BattleView;

/// <summary>The ring around a hero's portrait, in the color of their side.</summary>
internal static class HeroRing
{
    public const string Beaten = "BattleReportCircleGrey";

    public static string Of(LegionControllerBase legion) => legion.IsOwn ? "BattleReportCircleBlue" : "BattleReportCircleRed";
}
