using Hufu.Battle;

namespace Hufu.BattleView;

/// <summary>Names of the sprites for the ring around a hero's portrait. The color shows the hero's side.</summary>
internal static class HeroRing
{
    public const string Beaten = "BattleReportCircleGrey";

    public static string Of(LegionControllerBase legion) => legion.IsOwn ? "BattleReportCircleBlue" : "BattleReportCircleRed";
}
