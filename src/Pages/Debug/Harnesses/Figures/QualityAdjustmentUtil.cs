/*
 * Connects each switch of a debug window to a part of the running battle through a BoolProperty,
 * whose listener applies the new value. OnStart registers the listeners and then turns everything
 * on, so the switches and the battle start in agreement. Write draws the switches and the distance
 * sliders; the sliders write straight to the shared BattleSettings, so no listener is involved
 * there.
 */
using Hufu.BattleView;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Debug;

/// <summary>
/// Lets developers turn off parts of a running battle, see the ranges of skills, and set the distances from which soldiers are animated less often.
/// </summary>
[Harness("quality", "what a battle's parts cost, and where its skills look for targets", Place = HarnessPlace.Battle)]
public sealed class QualityAdjustmentUtil : WindowHarness
{
    private const float Farthest = 800;

    private readonly BoolProperty environment = new();
    private readonly BoolProperty legions = new();
    private readonly BoolProperty ink = new();
    private readonly BoolProperty ranges = new();

    protected override void OnStart()
    {
        // Needs a loaded stage with a fight, which the harness place Battle prepares before this
        // component is created.
        var stage = BattleStage.Instance!;
        var outlines = stage.Armies.Node.GetOrAdd<OutlineToggle>();
        environment.setOnChange(isOn => stage.Scenery.Node.Active = isOn);
        legions.setOnChange(isOn => stage.Armies.Node.Active = isOn);
        ink.setOnChange(isOn => outlines.IsEnable = isOn);
        // One switch sets two flags: whether the fight reports its ranges, and whether the
        // indicator is enabled.
        ranges.setOnChange(isOn => FilterRangeDebugIndicator.globalEnabled = stage.Fight!.TellsRanges = isOn);
        // Calls change directly, so that the listeners run whatever value the property already
        // has.
        foreach (var property in (ReadOnlySpan<BoolProperty>)[environment, legions, ink, ranges])
            property.change(true);
    }

    protected override void Write(DebugWindow window)
    {
        environment.Val = window.Toggle("environment", environment.Val);
        legions.Val = window.Toggle("legions", legions.Val);
        // The ink switch is hidden while the legions are off, but keeps its value.
        if (legions.Val)
            ink.Val = window.Toggle("ink effect", ink.Val);
        ranges.Val = window.Toggle("skill ranges", ranges.Val);

        // The order matters, because each distance is the upper limit of the next: half ≤ one
        // third ≤ no update ≤ 800.
        BattleSettings.SoldierNoUpdateDistance = Slide(window, "SoldierNoUpdateDistance", BattleSettings.SoldierNoUpdateDistance, Farthest);
        BattleSettings.SoldierOneThirdUpdateDistance =
            Slide(window, "SoldierOneThirdUpdateDistance", BattleSettings.SoldierOneThirdUpdateDistance, BattleSettings.SoldierNoUpdateDistance);
        BattleSettings.SoldierHalfUpdateDistance =
            Slide(window, "SoldierHalfUpdateDistance", BattleSettings.SoldierHalfUpdateDistance, BattleSettings.SoldierOneThirdUpdateDistance);
    }

    /// <summary>Shows a slider for a distance, and returns the new distance.</summary>
    /// <param name="most">The largest distance that the slider allows.</param>
    private static float Slide(DebugWindow window, string name, float value, float most)
    {
        // Lowers a value that exceeds its limit. If the no-update distance drops to 300, a
        // one-third distance of 500 becomes 300 as well, and it stays there when the limit rises
        // again.
        value = Math.Min(value, most);
        window.Text(FormattableString.Invariant($"{name}: {value:0}"));
        return window.Slider(value, 0, most);
    }

    /// <summary>A boolean value that calls a listener when it changes.</summary>
    public sealed class BoolProperty
    {
        private Action<bool>? mOnChange;
        private bool mValue;

        public bool Val
        {
            get => mValue;
            set
            {
                if (mValue != value)
                    change(value);
            }
        }

        /// <summary>
        /// Adds the listener to those already set, and doesn't call it until the next change.
        /// </summary>
        public void setOnChange(Action<bool> listener) => mOnChange += listener;

        public void change(bool value)
        {
            mValue = value;
            mOnChange?.Invoke(value);
        }
    }
}
