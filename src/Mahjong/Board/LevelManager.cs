/*
 * Turns the opened level into tiles on the board. CreateLevel calls BuildLevel, which either
 * restores saved layers through Restore or chooses the tile kinds, has ListWithIdsToCreate put the
 * ids in deal order and creates the layers from them. Saved state lives in the TileData of the
 * opened level and the visible state in the TileViews, and the methods here keep the two in step
 * by unique id. The remaining methods answer questions about the board for hints, jokers and
 * matches. The animated moves of the same class work on these layers and tiles.
 */
using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The game's board builder: deals a new board or restores a saved one, and moves tiles and layers.</summary>
public sealed partial class LevelManager : BaseLevelManager
{
    private const float BarTileScale = 0.6f;
    private const float BarGrowSeconds = 0.4f;

    /// <summary>
    /// Holds the instance that Get finds through SceneSingleton.
    /// </summary>
    private static readonly AppValue<LevelManager?> _instance = new();

    public SpecialTilesConfiguration specialCharactersConfiguration = null!;

    /// <summary>Pause after each automatic match of a revive; long enough for a match to land and vanish.</summary>
    public float reviveDelayBetweenMatches = 1.3f;

    private Wait _delayBetweenMatchesOnRevive = null!;

    /// <summary>The opened level is dealt anew, and its record knows with how many kinds. Tells whether the difficulty
    /// stays, and whether the player starts the level again.</summary>
    public event Action<bool, bool>? Dealing;

    /// <summary>A match that a revive plays has landed.</summary>
    public event Action? ReviveMatchLanded;

    public static LevelManager? Get => SceneSingleton.Find(_instance);

    public SpecialTilesConfiguration SpecialTilesConfiguration => specialCharactersConfiguration;

    /// <summary>
    /// Read afresh at each use. CreateLevel replaces the opened level after a failure, so a copy
    /// kept from before that would point to the old board.
    /// </summary>
    private static LevelRuntimeData Opened => DataManager.Get!.CurrentOpenedLevel;

    /// <summary>
    /// Fills the board with the opened level: its saved tiles when it has any, else a new deal. What cannot be built is
    /// reported and tried once more, on an empty board and with the level's own tiles; a second failure reaches the
    /// caller.
    /// </summary>
    public override void CreateLevel(
        Level level, List<TileScriptable>? selectedTiles, OrderedDictionary<int, int>? predefinedLayout,
        OrderedDictionary<int, TileType>? predefinedSpecialTiles, bool skipDifficulty, bool isRestart)
    {
        try
        {
            BuildLevel(level, selectedTiles, predefinedLayout, predefinedSpecialTiles, skipDifficulty, isRestart);
        }
        catch (Exception exception)
        {
            // Reported before anything is reset, so that the report does not depend on the
            // clean-up succeeding.
            Crashlytics.LogException(new HandledException(
                exception, $"The level {level.levelID} could not be built and is dealt anew"));
            // The failed attempt may have left half of its layers and some tiles in the bar. They
            // go back before the new board is set, so that nothing from the first attempt mixes
            // with the second.
            ResetLayersAndTiles();
            BottomBarManager.Get!.ClearAllBottomTiles();
            var data = DataManager.Get!;
            data.SetOpenedLevel(data.NewBoard(Opened.LevelInformation));
            // Without selected tiles ChooseTiles falls back on the level's own settings, and
            // without a layout or special tiles nothing predefined can fail again.
            BuildLevel(level, null, null, null, skipDifficulty: false, isRestart);
        }
    }

    /// <summary>
    /// Changes the caller's list: it may shuffle the tiles, and it appends the joker when jokers
    /// are due. BuildLevel relies on this, because it creates the layers from the same list.
    /// </summary>
    public override List<int> ListWithIdsToCreate(
        List<TileScriptable> tiles, Level level, int uniqueTilesCount, OrderedDictionary<int, int>? predefinedLayout,
        OrderedDictionary<int, TileType>? predefinedSpecialTiles)
    {
        var data = DataManager.Get!;
        // Shuffled only when there are no more tiles than wanted kinds. With 10 tiles and 12 kinds
        // all 10 are used in shuffled order; with 15 tiles the first 12 are taken as they come. A
        // count of 0 means no limit.
        if (tiles.Count <= uniqueTilesCount)
        {
            tiles.Shuffle(1);
        }
        var faces = LevelTilesManager.ConvertScriptablesToIDs(tiles);
        if (uniqueTilesCount > 0)
        {
            faces = faces.Take(uniqueTilesCount).ToList();
        }
        var seed = data.ChooseDeal(level).seedId;
        MahjongEventsManager.Get?.OnSeedSet(level.seedDistribution, this);
        var layers = level.layers.ConvertAll(layer => layer.TotalTilesInLayer);
        var jokerTriples = 0;
        if (ShouldAddSpecialTile(data.GetThemeAndLevelIndexes(Opened.LevelInformation), TileType.Joker))
        {
            // Added after the faces were taken from the list, so that the joker is not dealt as an
            // ordinary kind.
            tiles.Add(GetScriptableTileFromId(Constants.JOKER_SHARED_ID, TileType.Joker));
            jokerTriples = CountJokerTriples(level, layers);
        }
        var ids = Dealer.Deal(layers, faces, seed, jokerTriples);
        // Fixed positions apply outside the journey and as long as the tutorial is not complete.
        if (!data.GetIsInJourney() && !data.GetTutorialData().isComplete)
        {
            FixTutorialTiles(ids, predefinedLayout, predefinedSpecialTiles);
        }
        return ids;
    }

    /// <summary>How many kinds the level deals, after the adaptive difficulty.</summary>
    public int GetUniqueTiles(
        AdaptiveGameplayData adaptive, Level level, bool skipDifficulty,
        LevelInformation levelInformation, OrderedDictionary<int, int>? predefinedLayout)
    {
        var own = level.tileSettings.uniqueTilesCount;
        if (!adaptive.AdaptiveEnabled)
        {
            adaptive.ResetDifficulty();
            return own;
        }
        var data = DataManager.Get!;
        // Endless mode never counts as a replay, even when the level is already complete.
        var isReplay = data.CurrentGameplayData.IsLevelComplete(levelInformation) && data.Mode != PlayMode.Endless;
        if (skipDifficulty)
        {
            // Uses the difficulty as it stands without calculating a new one. With 12 kinds of its
            // own and a difficulty of 2, a level gets 14, and a replay gets 12.
            return isReplay ? own : own + adaptive.Difficulty;
        }
        return adaptive.CalculateUniqueTilesCount(
            own, level.TotalSelectedTiles, isSameBoardAgain: isReplay && predefinedLayout is not null);
    }

    /// <summary>
    /// Both the theme and the level have to be due. With a starting theme of 2 and a theme
    /// frequency of 3, themes 2, 5 and 8 qualify.
    /// </summary>
    public bool ShouldAddSpecialTile((int Theme, int Level) indexes, TileType type)
    {
        var frequency = FrequencyOf(type);
        var themesSince = indexes.Theme - frequency.startingTheme;
        if (themesSince < 0 || !IsDue(themesSince, frequency.themeFrequency))
        {
            return false;
        }
        // The last rule that has started wins, so the rules need to be in ascending order of their
        // starting level. With rules starting at 0 and 10, level 12 follows the second; at a
        // frequency of 2 it is due, since 12 - 10 is even, and level 13 is not.
        var rule = frequency.levelFrequency.FindLast(entry => entry.startingLevel <= indexes.Level);
        // A level frequency of 0 switches the tile off, whereas a theme frequency of 0 still
        // allows the starting theme.
        return rule is not null && rule.levelFrequency != 0
            && IsDue(indexes.Level - rule.startingLevel, rule.levelFrequency);

        // 0 means only the start itself, -1 means every time, and any other number means every so
        // many steps from the start.
        static bool IsDue(int since, int every) => every switch
        {
            0 => since == 0,
            -1 => true,
            _ => since % every == 0,
        };
    }

    /// <summary>Hides the faces of some random tiles until they reach the bar.</summary>
    public void SetQuestionMarkTiles(int totalTiles, OrderedDictionary<int, LayerData> layerData)
    {
        const int fewest = 5;
        var share = specialCharactersConfiguration.questionMarkFrequency.percentageOfTiles * totalTiles / 100;
        // At 10 percent, 90 tiles give 9 attempts, while 30 tiles would give 3 and are raised to
        // 5. A half goes to the even number, so 6.5 becomes 6.
        var attempts = Math.Max(fewest, (int)MathF.Round(share, MidpointRounding.ToEven));
        for (var i = 0; i < attempts; i++)
        {
            // An attempt that finds no normal tile in its random layer is lost and not repeated,
            // so fewer tiles than attempts may be hidden.
            if (GetRandomLayerData(layerData)?.GetRandomNormaTileInBoard() is { } tile)
            {
                tile.tileType = TileType.Question;
                GetTileViewInBoard(tile).SetAsQuestionMark(QuestionFace);
            }
        }
    }

    public LayerData? GetRandomLayerData(OrderedDictionary<int, LayerData> layerData)
    {
        // Layers without tiles are left out before the draw. The result is null when no other
        // layer exists.
        var filled = layerData.Values.Where(layer => layer.Size != 0).ToArray();
        return filled.Length == 0 ? null : filled[Game.Random.Next(filled.Length)];
    }

    /// <summary>Puts a saved layer back on the board.</summary>
    public void CreateLayerFromData(SceneObject parent, LayerData layerData, LevelBoundaries levelBoundaries)
    {
        var (layerView, layerObject) = CreateLayerViewSceneObject(parent, layerData, levelBoundaries, fromData: true);
        foreach (var tileData in layerData.TilesInLayer.Values)
        {
            // A tile that is neither on the board nor in the bar has been matched away and gets no
            // view.
            if (!tileData.isInBoard && !tileData.isInBottomBar)
            {
                continue;
            }
            var tileView = CreateTileViewFromData(layerObject, tileData);
            // A tile in the bar is listed with its layer too, so that it can still be found there
            // by its id, but it does not count among the remaining ones.
            layerView.AddTileToStartingList(tileView);
            if (tileData.isInBoard)
            {
                layerView.AddTileViewToRemainingList(tileView);
            }
        }
        Park(layerView);
        if (layerView.isCleared)
        {
            // Nothing of it flies in, but an undone tile needs its layer in place.
            layerView.MoveToStartPos();
        }
    }

    /// <summary>
    /// Expects a tile that is on the board or in the bar, because everything not on the board is
    /// treated as lying in the bar. CreateLayerFromData sorts out the others beforehand.
    /// </summary>
    public TileView CreateTileViewFromData(SceneObject parent, TileData tileData)
    {
        var tileView = tileViewPooler.GetPooledSceneObjectClass<TileView>()!;
        var tile = tileView.Object;
        tileView.SetStartingProperties(
            GetScriptableTileFromId(tileData.sharedId, tileData.tileType), tileData.uniqueId, tileData.layerId);
        // Set before the question face is applied, so that the view has the saved type while its
        // real scriptable stays in place underneath.
        tileView.tileType = tileData.tileType;
        if (tileData.tileType == TileType.Question)
        {
            tileView.SetAsQuestionMark(QuestionFace);
        }
        if (tileData.isInBoard)
        {
            // The parent comes first, because the saved position is relative to the layer.
            tile.SetParent(parent);
            tile.LocalPosition = tileData.startPositionOnBoard.ToVector3();
            tile.SetActive(true);
            return tileView;
        }
        // Saved slots and visible slots share their index. A tile marked as in the bar but held by
        // no slot gives -1, and the array access then throws, which CreateLevel answers with a new
        // deal.
        var index = Array.FindIndex(
            Opened.bottomTilesData, saved => saved.tileHoldingUniqueId == tileData.uniqueId);
        var slot = BottomBarManager.Get!.bottomBarTiles[index];
        slot.SetTile(tileView);
        tile.Position = slot.Object.Position;
        tileView.SetTarget(slot.Object.Position, slot);
        tileView.SetCanMove(false);
        tileView.ChangeLayer(SceneObjectLayer.BottomBar);
        tileView.SetMaskInteraction(MaskInteraction.VisibleInside);
        tileView.SetSortingLayer(Constants.SORTING_BOTTOM_BAR);
        tile.SetActive(true);
        tileView.Unsubscribe();
        // The final scale is set first, and the tween then lets the tile grow from nothing to that
        // same 0.6.
        tile.LocalScale = new Vector3(BarTileScale);
        tile.ScaleTo(BarTileScale, BarGrowSeconds).From(Vector3.Zero);
        return tileView;
    }

    /// <summary>At most this many clickable jokers of the board, blocked ones first.</summary>
    public OrderedDictionary<TileData, TileView> GetAmountOfJokersInBoard(int count)
    {
        // Jokers that are already reserved are not clickable, so they cannot be handed out twice.
        // A lookup returns an empty group for a missing key, so having no blocked or no free
        // jokers needs no special case.
        var jokers = GetAvailableLayers()
            .SelectMany(layer => layer.JokerTilesInBoard)
            .Select(data => (Data: data, View: GetTileViewInBoard(data)))
            .Where(joker => joker.View.Clickable)
            .ToLookup(joker => joker.View.GetCanMove());
        var blocked = jokers[false].ToList();
        var free = jokers[true].ToList();
        // Shuffled within each group, which keeps the blocked ones in front. With 2 blocked and 3
        // free jokers, a count of 3 takes both blocked ones and a random free one.
        blocked.Shuffle(1);
        free.Shuffle(1);
        return new OrderedDictionary<TileData, TileView>(
            blocked.Concat(free).Take(count).Select(joker => KeyValuePair.Create(joker.Data, joker.View)));
    }

    /// <summary>Jokers are dealt in threes. A match that spends some of a set reserves the others on the board: they
    /// take the matched face when the tile lands, so that every face still comes in threes.</summary>
    public void GetReservedJokerTiles(
        int jokersInMatch, OrderedDictionary<int, int> reservedIds, List<TileView> reservedViews)
    {
        // One joker in the match reserves two more, two reserve one, and three reserve none. Fewer
        // are reserved when the board has not enough.
        foreach (var joker in GetAmountOfJokersInBoard(3 - jokersInMatch).Values)
        {
            // Keeps the player from tapping a reserved joker before it has its face. TurnJoker
            // makes it clickable again.
            joker.SetClickable(false);
            reservedIds[joker.uniqueId] = joker.layerParent;
            reservedViews.Add(joker);
        }
    }

    public void SetTilesToBeRemoved(List<TileView> matched)
    {
        foreach (var tile in matched)
        {
            tile.SetEligibleToRemove(true);
            if (GetTileDataFromTileView(tile) is { } data)
            {
                // Cleared as soon as the match is known, before the tiles are gone from the
                // screen. A board saved in between is then restored without them.
                data.isInBottomBar = false;
            }
        }
    }

    public override List<LayerData> GetAvailableLayers() =>
        Opened.LayerData.Values.Where(layer => layer.TilesInBoardCount > 0).ToList();

    public override TileData? GetTileDataFromTileView(TileView tileView) =>
        GetTileDataFromTileView(tileView, Opened.LayerData);

    /// <summary>
    /// Looks in the tile's own layer first. If it is not there, the mismatch is logged, the input
    /// is switched on so that the player is not locked out, and all layers are searched. Unique ids
    /// run on from layer to layer, so the search cannot hit a wrong tile. The result is null when
    /// no layer has it.
    /// </summary>
    public override TileData? GetTileDataFromTileView(
        TileView tileView, OrderedDictionary<int, LayerData> currentLayerData)
    {
        if (currentLayerData.TryGetValue(tileView.layerParent, out var layer)
            && layer.TilesInLayer.TryGetValue(tileView.uniqueId, out var tileData))
        {
            return tileData;
        }
        Debug.LogError($"The tile {tileView.uniqueId} is not in its layer {tileView.layerParent}");
        BaseEventsManager.Get?.OnEnableInput(this);
        return currentLayerData.Values
            .Select(other => other.TilesInLayer.GetValueOrDefault(tileView.uniqueId))
            .FirstOrDefault(found => found is not null);
    }

    public List<TileView> GetAllRemainingTilesView() =>
        layerViewsInLevel.Values.SelectMany(layer => layer.RemainingTileViews.Values).ToList();

    public List<TileView> GetAllStartingTilesView() =>
        layerViewsInLevel.Values.SelectMany(layer => layer.StartingTileViews.Values).ToList();

    /// <summary>The board tiles that a hint would take.</summary>
    public List<TileView> GetAvailableTileViewMatch(bool setInBottomBar) =>
        FindMatch(setInBottomBar, findTwoMatches: false);

    public List<TileView> GetTwoAvailableTileViewMatch(bool setInBottomBar) =>
        FindMatch(setInBottomBar, findTwoMatches: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        // Built once from the field, so a later change of reviveDelayBetweenMatches has no effect
        // on this instance.
        _delayBetweenMatchesOnRevive = Wait.Seconds(reviveDelayBetweenMatches);
    }

    /// <summary>
    /// The search works on tile data, and its results are turned into the views that stand on the
    /// board.
    /// </summary>
    private List<TileView> FindMatch(bool setInBottomBar, bool findTwoMatches) =>
        PowerUps.HintPowerUpTilesTwice(this, BottomBarManager.Get!.bottomBarTiles, setInBottomBar, findTwoMatches)
            .ConvertAll(GetTileViewInBoard);

    private void BuildLevel(
        Level level, List<TileScriptable>? selectedTiles, OrderedDictionary<int, int>? predefinedLayout,
        OrderedDictionary<int, TileType>? predefinedSpecialTiles, bool skipDifficulty, bool isRestart)
    {
        layerViewsInLevel.Clear();
        var data = DataManager.Get!;
        var opened = Opened;
        var adaptive = data.adaptiveGameplayData;
        // Read before the flag is cleared in the next step. The flag matters only for a board with
        // saved tiles, which is then thrown away instead of being restored.
        var isIdleReset = opened.HasValues() && adaptive.resetDifficultyDueToIdle;
        // Later boards were begun after the player had come back.
        adaptive.resetDifficultyDueToIdle = false;
        if (isIdleReset)
        {
            // Goes on to the new deal below, in contrast to the next branch, which restores the
            // board and returns.
            opened.StartOver();
        }
        else if (opened.HasValues())
        {
            Restore(level, opened);
            return;
        }
        Debug.Log("Create new Layer Data");
        opened.LayerData.Clear();
        var seed = data.ChooseDeal(level);
        var (tiles, uniqueCount, difficulty) = ChooseTiles();
        // Has to come before the layers are created, since it fixes the order of the ids and may
        // add the joker to the tiles.
        var ids = ListWithIdsToCreate(tiles, level, uniqueCount, predefinedLayout, predefinedSpecialTiles);
        // Counted from the dealt ids and not taken from the wanted number, because a small level
        // may not have room for every kind. Ids 4, 4, 4, 7, 7, 7 and three jokers count as 2.
        opened.uniqueTiles = ids.Where(id => id != Constants.JOKER_SHARED_ID).Distinct().Count();
        opened.difficulty = difficulty;
        Game.Log.Guard(Dealing, hear => hear(skipDifficulty, isRestart));
        BoardRecorder.Current?.PrepareNewLevelToBeRecorded(ids);
        var firstUniqueId = 0;
        for (var layerId = 0; layerId < level.layers.Count; layerId++)
        {
            var layerData = CreateLayer(
                board, level.layers[layerId], layerId, firstUniqueId, tiles, ids, level.boundaries);
            opened.LayerData.Add(layerId, layerData);
            // Numbers the tiles across the whole board: layers of 30 and 24 tiles start at 0 and
            // 30, and the next one at 54.
            firstUniqueId += layerData.Size;
        }
        // Waits until all layers exist, because the random choice draws from the whole board.
        if (ShouldAddSpecialTile(data.GetThemeAndLevelIndexes(opened.LevelInformation), TileType.Question))
        {
            SetQuestionMarkTiles(level.TotalSelectedTiles, opened.LayerData);
        }
        foreach (var (uniqueId, type) in predefinedSpecialTiles ?? [])
        {
            // Predefined jokers are already among the ids through FixTutorialTiles, so only
            // question tiles are left to set here.
            if (type == TileType.Question)
            {
                SetQuestionMarkTile(uniqueId, opened.LayerData);
            }
        }

        (List<TileScriptable> Tiles, int UniqueCount, int Difficulty) ChooseTiles()
        {
            if (selectedTiles is not { Count: > 0 })
            {
                // The count of 0 tells ListWithIdsToCreate to use all of these kinds, and no
                // difficulty is recorded.
                return (LevelTilesManager.ConvertIDsToScriptable(
                    LevelTilesManager.CreateTileSettings(level).selectedTileScriptables!, isSandbox: false), 0, 0);
            }
            // The difficulty moves on with every deal, also while it does not act.
            var own = level.tileSettings.uniqueTilesCount;
            var adapted = isIdleReset
                ? own
                : GetUniqueTiles(adaptive, level, skipDifficulty, opened.LevelInformation, predefinedLayout);
            var isDecided = data.seedSystem.SeedSystemEnabled || data.seedSystem.OverrideTiles;
            // When the seed system decides, its own count applies and the recorded difficulty is
            // 0. Otherwise, with 12 kinds of its own and 14 after adapting, a level gets 14 and
            // records 2.
            var (count, added) = isDecided ? (seed.uniqueTiles, 0) : (adapted, adapted - own);
            var ids = LevelTilesManager.CreateTileSettings(count, selectedTiles.ConvertAll(tile => tile.id))
                .selectedTileScriptables!;
            return (LevelTilesManager.ConvertIDsToScriptable(ids, isSandbox: false), count, added);
        }
    }

    private void Restore(Level level, LevelRuntimeData opened)
    {
        Debug.Log("Create Layer From Data");
        // Checking and finishing open matches come before any view is created, so that the layers
        // are built from settled data. An exception here leads CreateLevel to deal anew.
        SavedBoard.Check(opened);
        SavedBoard.FinishPendingMatches(opened);
        if (opened.uniqueTiles == 0)
        {
            // An earlier version has dealt it, most likely with the difficulty that still holds.
            opened.difficulty = DataManager.Get!.adaptiveGameplayData.Difficulty;
            opened.uniqueTiles = level.tileSettings.uniqueTilesCount + opened.difficulty;
        }
        foreach (var layerData in opened.LayerData.Values)
        {
            CreateLayerFromData(board, layerData, level.boundaries);
        }
        // A new deal announces its seed in ListWithIdsToCreate, which a restored board does not
        // pass through.
        MahjongEventsManager.Get?.OnSeedSet(level.seedDistribution, this);
    }

    private int CountJokerTriples(Level level, List<int> layers)
    {
        var triples = Dealer.CountJokerTriples(
            level.TotalSelectedTiles, FrequencyOf(TileType.Joker).percentageOfTiles);
        // A mismatch is reported with the level's place in the game but does not stop the deal,
        // and the count is returned unchanged.
        if (!Dealer.CanSpreadJokers(layers, triples))
        {
            var (theme, index) = DataManager.Get!.GetThemeAndLevelIndexes(Opened.LevelInformation);
            Debug.LogError($"NOT EQUAL {level.levelName}, {theme}, {index}");
            Crashlytics.LogException(new HandledException(
                null,
                $"Calculated list and default total tiles are not equal in level {level.levelName}, {theme}, {index}"));
        }
        return triples;
    }

    private static void FixTutorialTiles(
        List<int> ids, OrderedDictionary<int, int>? layout, OrderedDictionary<int, TileType>? specialTiles)
    {
        // A layout with as many entries as there are tiles replaces the whole deal, position by
        // position. A shorter one goes through Dealer.Fix, with its own positions marked as fixed.
        if (layout is not null && layout.Count == ids.Count)
        {
            foreach (var (position, id) in layout)
            {
                ids[position] = id;
            }
        }
        else if (layout is not null)
        {
            Dealer.Fix(ids, layout, layout.Keys);
        }
        if (specialTiles is not null)
        {
            var jokers = specialTiles
                .Where(special => special.Value == TileType.Joker)
                .Select(special => KeyValuePair.Create(special.Key, Constants.JOKER_SHARED_ID));
            // Runs after the layout, so that the jokers have the last word. The positions of all
            // special tiles are passed as fixed, those of question tiles included.
            Dealer.Fix(ids, jokers, specialTiles.Keys);
        }
    }

    /// <summary>
    /// Any type other than the joker gets the question mark's settings.
    /// </summary>
    private SpecialTileFrequency FrequencyOf(TileType type) => type == TileType.Joker
        ? specialCharactersConfiguration.jokerFrequency
        : specialCharactersConfiguration.questionMarkFrequency;
}
