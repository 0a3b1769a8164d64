namespace Hufu.Pages.Siege;

/// <summary>Properties of the player's troops ("forces") in a siege.</summary>
internal static class ForceFacts
{
    extension(WorldWarSceneMyForce force)
    {
        /// <summary>The table row for the force's type. Pages read this property in every frame, so its getter must not allocate memory.</summary>
        public WorldWarAgentData? Rule
        {
            get
            {
                foreach (var row in WorldWarAgentTable.Instance)
                {
                    if (row.SoldierType == force.AgentSoldierType)
                        return row;
                }

                return null;
            }
        }

        public int Food => force.Provisions + force.CartProvisions;

        public int FoodMax => force.Rule?.ProvisionsMax ?? force.HealthMax;

        public bool HasEnemyBeside => NeighboursOf(force.CurrentBlock).Exists(HasEnemies);

        public string TeamName => force.IsLegion ? "" : Util._T($"LOC_UI_FONT_SERIF_TEAM_NAME_STRING_{force.LegionIdOrTeamPos + 1}");

        /// <summary>
        /// How much of the waiting time after a defeat has passed, from 0 to 1. At 1, the force returns to the field. While the value is 0, pages
        /// show the icon for a defeated force. Afterwards, they show the icon for a recovering force. The value stays 0 for the first two seconds, so
        /// that the player has time to see the first icon.
        /// </summary>
        public float Regrouped
        {
            get
            {
                var whole = (IsMiniWar ? WorldWarWorldWarTable.Instance.findById(War.CopyId)?.RebirthCD : force.Rule?.RebirthCD) ?? 0;
                return whole - force.BirthTime > 1 ? Share(whole - force.BirthTime, whole) : 0;
            }
        }

        /// <summary>Value of the force's soldier bar, from 0 to 1. After a defeat, the bar fills up until the force returns to the field.</summary>
        public float Strength => Share(force.Health, force.HealthMax) * (force.IsBeaten ? force.Regrouped : 1);

        /// <summary>
        /// Shows the portrait of the troop's leader. Hides the icon for a legion (several teams that march together), because a legion has no leader.
        /// </summary>
        public void ShowLeader(Image icon)
        {
            icon.Texture = LeaderOf(force) is { } hero ? ResourceManager.getHeroIconByPaintId(hero.BaseHeroData.PaintID) : null;
            icon.Enabled = icon.Texture != null;
        }
    }
}
