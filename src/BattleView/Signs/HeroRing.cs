using Hufu.Battle;

namespace Hufu.BattleView;

/// <summary>The ring around a hero's face, in the color of his side.</summary>
internal static class HeroRing
{
    public const string Beaten = "BattleReportCircleGrey";

    public static string Of(LegionControllerBase legion) => legion.IsOwn ? "BattleReportCircleBlue" : "BattleReportCircleRed";
}
