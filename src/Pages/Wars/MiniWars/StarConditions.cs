using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Wars;

/// <summary>Lists the conditions for the stars of a mini war, and marks the fulfilled ones.</summary>
public sealed class StarConditions : Component
{
    public Sprite[] Marks;
    public Label[] Words;

    public static string Star(uint earned, int place) => (earned >> place & 1) == 1 ? "StarOn" : "StarOff";

    /// <summary>Shows the conditions for the stars of a mini war.</summary>
    /// <param name="earned">The fulfilled conditions, with one bit for each.</param>
    public void Show(RaidPeripheryLevelData level, uint earned)
    {
        var ids = level.Conditions.Split(';');
        foreach (var (place, words) in Words.Index())
        {
            var star = int.TryParse(ids.ElementAtOrDefault(place), CultureInfo.InvariantCulture, out var id) ? MiniWorldWarStarTable.Instance.findById(id) : null;
            words.Node.Active = Marks[place].Node.Active = star != null;
            words.Text = star == null ? "" : Util.Fill(star.Docs, star.Param);
            Marks[place].SpriteName = Star(earned, place);
        }
    }
}
