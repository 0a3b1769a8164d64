namespace Hufu.Game.Ui;

/// <summary>What a skill's place on a hero's page holds.</summary>
public enum SkillState
{
    /// <summary>A skill that the hero has.</summary>
    Lock,

    /// <summary>A skill that the hero gets later.</summary>
    UnLock,

    /// <summary>Nothing yet: a book can fill it.</summary>
    AddSkill,
}
