namespace Hufu.Pages.Siege;

/// <summary>What the pages read off a force of the player's.</summary>
internal static class ForceFacts
{
    extension(WorldWarSceneMyForce force)
    {
        /// <summary>Read in every frame, so it is found without leaving garbage.</summary>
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

        /// <summary>How far a beaten force has gathered again; 0 in its first seconds.</summary>
        public float Regrouped
        {
            get
            {
                var whole = (IsMiniWar ? WorldWarWorldWarTable.Instance.findById(War.CopyId)?.RebirthCD : force.Rule?.RebirthCD) ?? 0;
                return whole - force.BirthTime > 1 ? Share(whole - force.BirthTime, whole) : 0;
            }
        }

        /// <summary>What its bar of soldiers shows: that of a beaten force fills up until it returns.</summary>
        public float Strength => Share(force.Health, force.HealthMax) * (force.IsBeaten ? force.Regrouped : 1);

        /// <summary>Shows its leader; a legion has none.</summary>
        public void ShowLeader(Image icon)
        {
            icon.Texture = LeaderOf(force) is { } hero ? ResourceManager.getHeroIconByPaintId(hero.BaseHeroData.PaintID) : null;
            icon.Enabled = icon.Texture != null;
        }
    }
}
