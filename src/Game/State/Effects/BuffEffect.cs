using System.Globalization;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>One effect with its size, as design texts like "2:-1:0.05:0" and server records name it.</summary>
/// <param name="Id">The row of the effect.</param>
/// <param name="Type">What it raises; INVALID when the tables don't know the effect.</param>
/// <param name="Legion">The soldier type that it is for, -1 for all.</param>
/// <param name="Percent">A fraction: 0.1 is ten per cent.</param>
/// <param name="Addition">An amount in the unit of what is raised.</param>
public readonly record struct BuffEffect(int Id, COEffectType Type, int Legion, float Percent, float Addition)
{
    public const int AllLegions = -1;

    /// <summary>The effect raises attributes, which strengthen the hero by way of its properties.</summary>
    public bool IsForAttributes => Type is >= COEffectType.STRENGTH and <= COEffectType.ALLBASE;

    /// <summary>Reads "effect:soldier type:percentage:amount". A text that makes no sense has no effect.</summary>
    public static BuffEffect Parse(string text) =>
        Numbers(text) is [var id, var legion, var percent, var addition, ..] ? Of((int)id, (int)legion, percent, addition) : None;

    /// <summary>Reads "effect:percentage:amount", as fates have it: they are for all soldiers.</summary>
    public static BuffEffect ParseFate(string text) =>
        Numbers(text) is [var id, var percent, var addition, ..] ? Of((int)id, AllLegions, percent, addition) : None;

    /// <summary>An effect that the server has reckoned.</summary>
    public static BuffEffect Of(CommonEffect effect, int legion = AllLegions) =>
        Of((int)effect.Eid, legion, effect.Valuemult, effect.Valueadd);

    private static BuffEffect None => new(0, COEffectType.INVALID, AllLegions, 0, 0);

    private static BuffEffect Of(int id, int legion, float percent, float addition) =>
        new(id, EffectEffectTable.Instance.findByID(id)?.EffectType ?? COEffectType.INVALID, legion, percent, addition);

    private static float[] Numbers(string text)
    {
        var parts = text.Split(':');
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return [];
        }

        return numbers;
    }
}
