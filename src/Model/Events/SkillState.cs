namespace Hufu.Game.Ui;

/// <summary>The state of a skill slot on a hero's page.</summary>
public enum SkillState
{
    /// <summary>The hero already has the skill. The name is misleading: the skill isn't locked.</summary>
    Lock,

    /// <summary>The skill is still locked, although the name suggests the opposite. The skill unlocks by itself as the hero grows.</summary>
    UnLock,

    /// <summary>The slot is empty. The hero can learn a skill from a book to fill it.</summary>
    AddSkill,
}
