#pragma once

#include "Photos/Embeddings.h"
#include "Photos/Photo.h"

// Where the burst rules find the long vectors of a photo. They ask for few photos at a time, so that a large folder
// need not be in memory with all of them.
class PhotoVectors
{
public:
    virtual ~PhotoVectors() = default;

    // Of the whole picture; empty when there is none.
    virtual QList<float> embedding(const Photo &photo) const = 0;
    // The photo's faces with their identity prints.
    virtual QList<Face> faces(const Photo &photo) const = 0;
};

// All in memory already.
class LoadedVectors : public PhotoVectors
{
public:
    explicit LoadedVectors(const Embeddings &embeddings) : m_embeddings(embeddings) {}
    QList<float> embedding(const Photo &photo) const override { return m_embeddings.value(photo.id); }
    QList<Face> faces(const Photo &photo) const override { return photo.faces; }

private:
    const Embeddings m_embeddings;
};
