using Hufu.Game.Ui;

namespace Hufu.Pages.Recruiting;

/// <summary>The ground that stays between two draws which were begun in the bag.</summary>
public sealed class FeastBackground : MenuPanel;
