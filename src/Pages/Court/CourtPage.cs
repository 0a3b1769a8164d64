using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>A page inside the city hall or the mansion. Its building shows it, and is told when another should take its place.</summary>
public abstract class CourtPage : PopupPage;
