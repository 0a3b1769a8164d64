/*
 * Builds a page with one row for each effect name, from top to bottom: the name on the left, and
 * beside it eight copies of the effect. Each copy is scaled to its cell and set to a different
 * moment of its playing time. An unknown name throws a LayoutFault, so the rows after it are not
 * built.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Shows effects for a screenshot. Each row shows one effect at several points in time.</summary>
public static class EffectPreview
{
    private const int Moments = 8;
    private const float EndlessSeconds = 2;
    private const float NameRoom = 240;

    public static void Show(string[] names)
    {
        var sheet = LayoutBuilder.Build(LayoutParser.Parse("effects", "page Effects\n  sprite full spriteName=White color=2C3E46"), new Node("Preview"));
        sheet.GetOrAdd<Panel>();
        var cell = new Vector2((Screen.Width - NameRoom) / Moments, Screen.Height / (float)names.Length);
        for (var row = 0; row < names.Length; row++)
        {
            var y = Screen.Height / 2f - cell.Y * (row + 0.5f);
            var name = new Node("Name", sheet) { LocalPosition = new Vector3((NameRoom - Screen.Width) / 2f, y, 0) };
            name.Add(new Label { Text = names[row], FontSize = 20, Size = new Vector2(NameRoom - 20, 30) });
            for (var moment = 0; moment < Moments; moment++)
            {
                var effect = Effects.Make(names[row], sheet) ?? throw new LayoutFault("effects", 1, $"There is no effect '{names[row]}'.");
                // Max throws on an empty sequence, so an effect without layers counts as scale 1.
                var reach = effect.Layers.Select(static layer => layer.Node.LocalScale.X).DefaultIfEmpty(1).Max();
                effect.Node.LocalPosition = new Vector3(NameRoom - Screen.Width / 2f + cell.X * (moment + 0.5f), y, 0);
                effect.Node.LocalScale = new Vector3(MathF.Min(cell.X, cell.Y) / reach);
                // Takes the middle of each eighth: a 4-second effect is shown at 0.25, 0.75 and so
                // on up to 3.75 seconds.
                effect.ShowAt((effect.Length < 0 ? EndlessSeconds : effect.Length) * (moment + 0.5f) / Moments);
            }
        }
    }
}
