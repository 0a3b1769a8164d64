using Hufu.Engine;

namespace Hufu.Pages.Recruiting;

/// <summary>Effects that show a hero's rank by color: bronze for three stars, blue for four, gold for five.</summary>
internal static class RankEffects
{
    public const int Bronze = 3;
    public const int Blue = 4;
    public const int Gold = 5;

    /// <summary>Shows the effect for a hero with this number of stars, and hides the effects for the other ranks.</summary>
    public static void Light(this Node[] effects, int stars)
    {
        effects.PutOut();
        effects[Math.Clamp(stars - Bronze, 0, effects.Length - 1)].Active = true;
    }

    public static void PutOut(this Node[] effects)
    {
        foreach (var effect in effects)
            effect.Active = false;
    }
}
