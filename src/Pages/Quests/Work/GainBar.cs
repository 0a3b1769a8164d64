/*
 * Draws two fills on one scale, the old value and the value with the gain, so that the gain
 * appears as the difference. For 30, +10 and 80, the fills are 0.375 and 0.5.
 */
using Hufu.Engine;

namespace Hufu.Pages.Quests;

/// <summary>A progress bar in two colors: the previous value and the gain.</summary>
public sealed class GainBar : Component
{
    /// <summary>
    /// Two ints of ten digits and the slash need 21 characters.
    /// </summary>
    private const int Room = 24;

    public Label Title;
    public Label Gain;
    public Label Number;
    public Sprite Before;
    public Sprite After;

    public void Show(int before, int gain, int full)
    {
        Before.FillAmount = Share(before, full);
        After.FillAmount = Share(before + gain, full);
        Span<char> text = stackalloc char[Room];
        text.TryWrite($"{before + gain}/{full}", out var length);
        Number.SetText(text[..length]);
        text.TryWrite($"+{gain}", out length);
        Gain.SetText(text[..length]);
    }

    private static float Share(int part, int full) => full > 0 ? Math.Clamp((float)part / full, 0, 1) : 0;
}
