using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Goals;

/// <summary>A goal, a quest or an adventure as the page of the tasks tells it.</summary>
/// <param name="Progress">How much of it is done; empty where one step does it all, and where the target says so.</param>
/// <param name="Picture">Where it leads.</param>
/// <param name="IsDone">Its award waits.</param>
/// <param name="ShowAward">Fills a row with what it brings.</param>
/// <param name="Arm">Makes the page's button lead to it.</param>
internal sealed record TaskEntry(string Name, string Description, string Target, string Progress, Texture? Picture, bool IsDone, Action<PrizeRow> ShowAward, Action Arm);
