using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>The way to the war of the player's country, while there is one.</summary>
public sealed class WorldWarReportUI : MenuPanel;
