// A chunk is named wherever it is planned, and loaded only when it is built.
global using ChunkLink = Tumbrix.Engine.Link<Tumbrix.Engine.Template<Tumbrix.Battle.LevelDesignChunk>>;
