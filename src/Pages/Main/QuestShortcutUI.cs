using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>What the player has taken on, as cards at the edge of the world.</summary>
public sealed class QuestShortcutUI : MenuPanel;
