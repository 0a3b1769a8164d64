using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Lets the player choose a number with a slider and buttons, from 1 up to a limit.</summary>
public sealed class AmountPicker
{
    /// <summary>
    /// If the slider is below this fraction of its length, the number is always 1. This makes it easy to choose 1 even if the limit is high.
    /// </summary>
    private const float ShareOfOne = 0.1f;

    private readonly Slider slider;
    private readonly Action changed;
    private bool isDrawing;

    public AmountPicker(Slider slider, Button less, Button more, Button all, Action changed)
    {
        this.slider = slider;
        this.changed = changed;
        less.Click.Set(() => Choose(Amount - 1));
        more.Click.Set(() => Choose(Amount + 1));
        all.Click.Set(() => Choose(Limit));
        slider.Changed.Set(Slide);
    }

    public int Amount { get; private set; } = 1;

    public int Limit { get; private set; } = 1;

    public void Begin(int amount, int limit)
    {
        Limit = Math.Max(1, limit);
        Choose(amount);
    }

    private void Slide(float share)
    {
        if (!isDrawing)
            Choose(share < ShareOfOne ? 1 : (int)MathF.Round(share * Limit));
    }

    private void Choose(int amount)
    {
        Amount = Math.Clamp(amount, 1, Limit);
        isDrawing = true;
        slider.Value = (float)Amount / Limit;
        isDrawing = false;
        changed();
    }
}
