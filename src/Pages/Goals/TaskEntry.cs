using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Goals;

/// <summary>A goal, a quest or an adventure, as the task page shows it.</summary>
/// <param name="Progress">The progress as text. Empty if the task has only one step, or if <paramref name="Target"/> already contains the
/// progress.</param>
/// <param name="Picture">The place that the task leads to.</param>
/// <param name="IsDone">Whether the award can be claimed.</param>
/// <param name="ShowAward">Shows the award in the given row.</param>
/// <param name="Arm">Makes the page's button lead to the task.</param>
internal sealed record TaskEntry(string Name, string Description, string Target, string Progress, Texture? Picture, bool IsDone, Action<PrizeRow> ShowAward, Action Arm);
