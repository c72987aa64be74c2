/*
 * Puts each character together for the arena by choosing figure, animator and mind from its
 * enumFlag and handing all three to CharacterModel.Define. Body and mind are chosen in two
 * separate switches, so a new character has to be considered in both.
 */
using Skirmora.Content.Models;

namespace Skirmora.Content;

/// <summary>Everybody as they stand in the arena: a body, its moves, and a mind for when nobody plays them.</summary>
public static class PlayModels
{
    /// <summary>
    /// Whoever is not named gets the turned pedestrian's body without any error. That is meant for
    /// zPedestrian00 and zPedestrian01, which have no line of their own here.
    /// </summary>
    public static Template Of(CharacterData it)
    {
        (Figure figure, AnimatorController moves) = it.enumFlag switch
        {
            Character.hSlugger => (Figures.Slugger, CharacterAnimators.Slugger),
            Character.hRanger => (Figures.Ranger, CharacterAnimators.Ranger),
            Character.hMedic => (Figures.Medic, CharacterAnimators.Medic),
            Character.hChief => (Figures.Chief, CharacterAnimators.Chief),
            Character.hCook => (Figures.Cook, CharacterAnimators.Cook),
            Character.hPip => (Figures.Pip, CharacterAnimators.Pip),
            Character.hPedestrian => (Figures.Pedestrian, CharacterAnimators.Pedestrian),

            Character.zBiter => (Figures.Biter, CharacterAnimators.Biter),
            Character.zBrute => (Figures.Brute, CharacterAnimators.Brute),
            Character.zStalker => (Figures.Stalker, CharacterAnimators.Stalker),
            Character.zSpitter => (Figures.Spitter, CharacterAnimators.Spitter),
            Character.zWailer => (Figures.Wailer, CharacterAnimators.Wailer),
            _ => (Figures.TurnedPedestrian, CharacterAnimators.TurnedPedestrian),
        };
        return CharacterModel.Define(it, figure, moves, MindOf(it.enumFlag));
    }

    /// <summary>
    /// Those not listed fight as brawlers, such as hSlugger and zBrute. A new shooter that is
    /// missing here would run up to its enemies.
    /// </summary>
    private static BehaviourGraph MindOf(Character it) => it switch
    {
        Character.hRanger or Character.hMedic or Character.zSpitter or Character.zWailer => Minds.Shooter,
        Character.hPedestrian => Minds.Passerby,
        Character.zPedestrian00 or Character.zPedestrian01 => Minds.Sleepwalker,
        _ => Minds.Brawler,
    };
}
